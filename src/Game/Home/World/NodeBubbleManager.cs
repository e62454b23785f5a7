namespace Decoration.Bubble;

/// <summary>Marks the places at which the player can go on.</summary>
public class NodeBubbleManager : Singleton<NodeBubbleManager>
{
    public void OnLoadBubble(DecoNode node) { }
    public void UnLoadBubble(DecoNode node) { }
}
