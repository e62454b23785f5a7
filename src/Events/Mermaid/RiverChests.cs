/// <summary>The chests over the bar of the river, each with what is in it until it has been opened.</summary>
static class RiverChests
{
    static MermaidModel River => MermaidModel.Instance;

    /// <param name="group">Has a numbered part for each chest.</param>
    /// <param name="mended">So many places are.</param>
    public static void Show(SceneObject group, int mended)
    {
        foreach (var (number, chest) in River.GetStageRewards.Index())
        {
            var part = group.Find($"{number + 1}")!;
            part.ActiveSelf = mended < chest.ExchangeTimes;
            part.Find("Image")!.Get<Image>()!.Sprite = PictureOf(chest.RewardId);
        }
    }

    /// <summary>The picture of a thing of the board, or of a look by the river.</summary>
    public static Sprite? PictureOf(int id) =>
        DecoManager.Instance.FindItem(id) is { } look ? ResourcesManager.Instance.GetSpriteVariant("EventMermaidAtlas", look.Config.buildingIcon) : UserData.GetResourceIcon(id);
}
