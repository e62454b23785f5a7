/// <summary>A box comes into the middle of the screen, and goes from there to where it belongs.</summary>
public class UIMainRewardItemController : UIWindowController, ISampled
{
    /// <summary>Runs when the player opens the box.</summary>
    public Action? onClickEnd { get; set; }

    SceneObject Package => GetItem("Root/Package")!;

    /// <summary>Brings the box from the window's place to the middle.</summary>
    public void RewardBoxShow(float moveTime) => Fly(Vector3.Zero, moveTime);

    public void RewardBoxHide(Vector3 targetPos, float moveTime) => Fly(targetPos, moveTime);

    protected override void PrivateAwake() => BindClick("Root/ButtonStart", _ =>
    {
        AnimCloseWindow();
        onClickEnd?.Invoke();
    });

    void Fly(Vector3 to, float seconds)
    {
        var from = Object.Position;
        Package.Position = from;
        Package.MoveAlongWorld(Curve.Smooth(from, new((from.X + to.X) / 2, (from.Y + to.Y) / 2, 0), to), seconds);
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow<UIMainRewardItemController>(UINameConst.UIMainRewardItem)?.RewardBoxShow(0.4f);
}
