/// <summary>What somebody says, with his face and name, on plates of his colour.</summary>
public class UIStoryDialogItem : Component
{
    const string Head = "HeadImage/Mask/";

    public void Init(TableStory row, TableRoles role)
    {
        Part("Image/decBg/DecText").GetOrAdd<LocalizeText>().SetTerm(row.en);
        Part(Head + "TitleText").GetOrAdd<LocalizeText>().SetTerm(role.roleName);
        var still = Part(Head + "PortraitSpine/NpcImage");
        still.ActiveSelf = !Portrait.Show(Part(Head + "PortraitSpine/Figure"), role);
        still.Get<Image>()!.Sprite = still.ActiveSelf ? UIStoryController.SpriteOf(role.rolePicName) : null;
        UpdateAllBg(role);
    }

    void UpdateAllBg(TableRoles role)
    {
        if (GlobalConfigManager.Instance.GetRoleColor(role.roleColor) is not { } color)
            return;
        Part(Head + "headBg").Get<Image>()!.Sprite = UIStoryController.SpriteOf(color.headBg);
        Part(Head + "nameBg").Get<Image>()!.Sprite = UIStoryController.SpriteOf(color.nameBg);
        Part("Image/decBg").Get<Image>()!.Sprite = UIStoryController.SpriteOf(color.contentBg);
        if (LocalizationManager.Instance.GetLocaleMaterial(color.nameMaterial) is { } style)
            Part(Head + "TitleText").Get<Label>()!.Style = style;
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(UIStoryDialogItem))!;
}
