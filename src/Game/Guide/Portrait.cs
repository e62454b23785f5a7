/// <summary>Somebody who speaks, as a moving figure in a frame.</summary>
public static class Portrait
{
    const string Folder = "Prefabs/PortraitSpine/";
    const string UsualClip = "idle", Entrance = "_appear";
    const float EntranceSeconds = 1.66f;

    /// <summary>Lets somebody step into a frame, in the place of whoever was there. False when there is no figure of him.</summary>
    public static bool Show(SceneObject frame, TableRoles? role)
    {
        frame.DestroyChildren();
        if (role == null || role.rolePrefabName.IsEmptyString()
            || ResourcesManager.Instance.LoadResource<Template>(Folder + role.rolePrefabName)?.Make(frame).GetBelow<Puppet>() is not { } figure)
            return false;
        // On an order's card he stands elsewhere.
        (figure.Object.LocalPosition, figure.Object.LocalScale) = (Vector3.Zero, Vector3.One);
        var clip = role.roleAniName.IsEmptyString() ? UsualClip : role.roleAniName;
        if (figure.Play(clip + Entrance) == null)
            figure.Play(clip, loops: true);
        else
            figure.Queue(clip, loops: true, EntranceSeconds);
        return true;
    }
}
