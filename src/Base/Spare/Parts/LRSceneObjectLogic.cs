/// <summary>Shows the arrows of a carousel of six things, each as long as there is more on its side.</summary>
public class LRSceneObjectLogic : Component
{
    const int Last = 5;

    int index;

    [Field] public SceneObject? leftObj { get; set; }
    [Field] public SceneObject? rightObj { get; set; }
    [Field] public Framework.UI.ScrollView.CircleListView? carousel { get; set; }

    public void But_Left() => UpdateUI();
    public void But_Right() => UpdateUI();

    protected override void Created() => UpdateUI();

    void UpdateUI()
    {
        index = Math.Max(0, carousel?.Selected ?? 0);
        leftObj?.ActiveSelf = index != 0;
        rightObj?.ActiveSelf = index != Last;
    }
}
