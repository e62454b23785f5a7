namespace TMatch;

public sealed partial class UITMatchMainController
{
    /// <summary>A helper below the bench.</summary>
    /// <param name="Unlock">The level from which it is there.</param>
    sealed record Helper(string Name, ItemType Type, ResourceId Item, Func<GlobalRow, int> Unlock)
    {
        public string Path => $"Root/PropGroup/Prop/Viewport/Content/{Name}";
    }

    const string Magnet = "Root/VFX_Adsorb", Broom = "Root/VFX_Broom", Windmill = "Root/VFX_Fan";

    /// <summary>How far below the bench the broom begins to sweep.</summary>
    const float BroomDepth = 235;

    const float SecondTouch = 0.5f;

    static readonly Helper[] helpers =
    [
        new("Adsorb", ItemType.TMMagnet, ResourceId.TMMagnet, static settings => settings.MatchLevelBoosterUnlock1),
        new("Broom", ItemType.TMBroom, ResourceId.TMBroom, static settings => settings.MatchLevelBoosterUnlock2),
        new("Fan", ItemType.TMWindmill, ResourceId.TMWindmill, static settings => settings.MatchLevelBoosterUnlock3),
        new("Frozen", ItemType.TMFrozen, ResourceId.TMFrozen, static settings => settings.MatchLevelBoosterUnlock4),
    ];

    static readonly PerRuntime<Dictionary<ResourceId, SceneObject>> buttons = new(static () => []);

    /// <summary>The buttons of the helpers while a level is played, for those that point at them or fly there.</summary>
    public static SceneObject? GetMagentTopView => buttons.Value.GetValueOrDefault(ResourceId.TMMagnet);
    public static SceneObject? GetBroomTopView => buttons.Value.GetValueOrDefault(ResourceId.TMBroom);
    public static SceneObject? GetWindmillTopView => buttons.Value.GetValueOrDefault(ResourceId.TMWindmill);
    public static SceneObject? GetFozenTopView => buttons.Value.GetValueOrDefault(ResourceId.TMFrozen);

    /// <summary>The same as a touch on the button.</summary>
    public void GuideClickMagnet() => OnClick(helpers[0]);
    public void GuideClickBroom() => OnClick(helpers[1]);
    public void GuideClickWindmill() => OnClick(helpers[2]);
    public void GuideClickFrozen() => OnClick(helpers[3]);

    public void SetMagnetEffectState(bool active) => SetEffect(Magnet, active ? "adsorb" : null);
    public void SetWindmillEffectState(bool active) => SetEffect(Windmill, active ? "fan" : null);

    public void SetBroomEffectState(bool active)
    {
        var broom = GetItem(Broom)!;
        broom.Position = TMatchEnvSystem.Instance.ToInterface(TMatchEnvSystem.Instance.CollectorPos[3]);
        broom.LocalPosition -= new Vector3(0, BroomDepth, 0);
        SetEffect(Broom, active ? "broom" : null);
    }

    void InitBoost()
    {
        foreach (var helper in helpers)
        {
            buttons.Value[helper.Item] = GetItem(helper.Path)!;
            if (TMatchModel.Instance.GetMainLevel() < helper.Unlock(TMatchConfigManager.Instance.GlobalList[0]))
            {
                Lock(helper);
                continue;
            }
            SetClickListener(helper.Path, () => OnClick(helper), defaultAudio: false);
            Refresh(helper);
        }
        events.Add<GameItemChangeEvent>(changed =>
        {
            if (Array.Find(helpers, helper => (int)helper.Item == changed.itemId) is { } helper)
                Refresh(helper);
        });
    }

    static void ForgetButtons() => buttons.Value.Clear();

    void Refresh(Helper helper)
    {
        var (button, count) = (GetItem(helper.Path + "/Normal")!, ItemModel.Instance.GetNum((int)helper.Item));
        GetItem<Label>("NumberText", button).Text = $"{count}";
        button.Find("NumberText")!.ActiveSelf = count != 0;
        button.Find("BuyIcon")!.ActiveSelf = count == 0;
    }

    void Lock(Helper helper)
    {
        GetItem(helper.Path + "/Normal")!.ActiveSelf = false;
        GetItem(helper.Path + "/Lock")!.ActiveSelf = true;
        GetItem<LocalizeText>(helper.Path + "/Lock/Text").SetTerm("UI_return_reward_help_target", helper.Unlock(TMatchConfigManager.Instance.GlobalList[0]));
    }

    void OnClick(Helper helper)
    {
        // All is found, and nobody needs help any more.
        if (tasks.Count == 0)
            return;
        if (!ItemModel.Instance.IsEnough((int)helper.Item, 1))
            UIViewSystem.Instance.Open<UITMatchBuyProps>(new UITMatchBuyPropsData { inItem = ItemModel.Instance.GetConfigById((int)helper.Item) });
        else if (TMatchBoostSystem.Instance.CanUse(helper.Type))
        {
            // At once, or a second touch in the same moment would use another one.
            EventDispatcher.Instance.DispatchEventImmediately(new GameItemUseEvent((int)helper.Item));
            // After the last helper the button sells more of them. A second touch in the same moment does not mean that, so the button rests.
            if (!ItemModel.Instance.IsEnough((int)helper.Item, 1))
                GetItem<Button>(helper.Path).Rest(SecondTouch);
        }
        else if (helper.Type == ItemType.TMMagnet)
            EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_LOW_SPACE_TIP);
        else if (helper.Type == ItemType.TMBroom && TMatchItemSystem.Instance.Items.All(static thing => thing.OperState == TMatchBaseItem.OperStateType.Scene))
            Tell("UI_tm_bench_empty");
        else if (helper.Type == ItemType.TMFrozen)
            Tell("UI_tm_sun_still");
    }

    /// <summary>Shows what a helper does, or with null that it has done it.</summary>
    void SetEffect(string path, string? clip)
    {
        var effect = GetItem(path)!;
        if (clip != null)
            effect.ActiveSelf = true;
        effect.Get<Animator>()?.Play(clip ?? "normal");
        effect.ActiveSelf = clip != null;
    }
}
