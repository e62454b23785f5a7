/// <summary>Events that run for a while.</summary>
public sealed class ActivitiesFeature : Feature
{
    public override IEnumerable<Action> Loads => [Register, () => AddTableEntries(TableEntries.Instance)];

    static void Register()
    {
        ActivityManager.Instance.Register(BattlePassModel.Instance);
        ActivityManager.Instance.Register(MultipleScoreModel.Instance);
        StoreModel.Instance.Deliver(StoreModel.eProductType.BattlePass, BattlePassModel.Instance.PurchaseSuccess);
        StoreModel.Instance.ShowInStore(ObjectPoolName.ShopItemBattlePass, static _ =>
            BattlePassModel.Instance.IsOpened() && !BattlePassModel.Instance.IsPurchase() ? [static cell => cell.GetOrAdd<UIStoreItemBattlePass>()] : []);
    }

    static void AddTableEntries(TableEntries table)
    {
        table.Add("Prefabs/Merge/MergePigBox", static () => PigBankModel.Instance.IsOpened() && PigBankModel.Instance.IsFull());
        table.Add("Prefabs/Merge/MergeClimbTree", static () => ClimbTreeModel.Instance.IsStart);
        table.Add("Prefabs/Merge/MergeDog", static () => DogHopModel.Instance.IsOpenActivity());
        table.Add("Prefabs/Merge/MergeCoinRush", static () => CoinRushModel.Instance.IsOpened());
        table.Add("Prefabs/Merge/MergeBattlePass", static () => BattlePassModel.Instance.IsOpened() && BattlePassModel.Instance.IsShowStart);
        table.Add("Prefabs/Merge/MergeEaster", static () => EasterModel.Instance.IsOnTable);
        table.Add("Prefabs/Merge/MergeMermaid", static () => MermaidModel.Instance.IsStart);
    }

    public override void Welcome() => ActivityManager.Instance.RequestActivityInfosFromServer();

    public override void Forget() => ActivityManager.Instance.Forget();
}
