/// <summary>A button of an event in the village.</summary>
/// <param name="Icon">Its sprite, from the usual atlas unless it names another.</param>
public sealed record HomeButton(string Name, string Icon, Action<SceneObject> Add)
{
    /// <param name="icon">Its sprite, from the usual atlas unless it names another.</param>
    public static HomeButton Of<T>(string name, string icon) where T : Aux_ItemBase, new() => new(name, icon, static button => button.Add<T>());
}
