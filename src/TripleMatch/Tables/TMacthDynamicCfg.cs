namespace Quelmar.Config.TMatch;

public sealed partial class TMatchConfigManager
{
    /// <summary>A level that was mixed anew. It stays the player's until it is won, also when the program ends meanwhile.</summary>
    public sealed class TMacthDynamicCfg
    {
        public Level Level = new();
        public Layout NormalLayout = new();
        public Layout? easyerLayout;
    }
}
