namespace TMatch;

/// <summary>Which level is played, and with which heap. Trying again keeps both.</summary>
public sealed class FsmParamTMatch : FsmParam
{
    public required int level;
    public required LayoutRow layoutCfg;
}
