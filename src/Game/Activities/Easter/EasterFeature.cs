/// <summary>The table with painted eggs.</summary>
public sealed class EasterFeature : Feature
{
    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_Easter>("Easter", "Icon_Easter"), HomeButton.Of<Aux_EasterPack>("EasterPack", "Icon_Rooster")];
    public override IEnumerable<Action> Loads => [static () => TableEntries.Instance.Add("Prefabs/Merge/MergeEaster", static () => EasterModel.Instance.IsOnTable)];
}
