namespace MiniGame;

static class ToolMoves
{
    /// <summary>Brings a tool to the finger, with what it touches things with right below it.</summary>
    internal static void Follow(this SceneObject tool, Vector2 finger)
    {
        tool.CompleteTweens();
        var grip = AsmrLevel.ColliderOf(tool)?.Object.Position ?? tool.Position;
        tool.Position = new(finger + (tool.Position - grip).AsVector2(), tool.Position.Z);
    }
}
