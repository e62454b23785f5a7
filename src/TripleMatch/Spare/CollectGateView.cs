namespace TMatch;

/// <summary>A collection of things from levels. None of them counts for one yet.</summary>
public abstract class CollectGateView : UIView
{
    protected sealed override bool IsChildView => true;

    public static int CollectCnt(IReadOnlyDictionary<int, int> tripleItems) => 0;
}

public sealed class CollectCoinGateView : CollectGateView;

public sealed class CollectDiamondGateView : CollectGateView;
