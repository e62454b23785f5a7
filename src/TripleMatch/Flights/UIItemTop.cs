/*
 * Shows up to three item bars above the windows and flies icons of items to a target. While open,
 * the window is known to ItemBarModel and ItemFlyModel, and RefreshItemBar fills its bars.
 * PlayItemFlyAnimation makes the icons, Fly builds the movement of each, and Land waits for it,
 * destroys the icon and runs the callbacks. The list flying holds what is under way, so that
 * closing the window can finish it.
 */
using static TMatch.ItemBarModel;
using static TMatch.ItemFlyModel;

namespace TMatch;

/// <summary>The bar over the windows: up to three things and how many the player has. What the player gets flies there.</summary>
public sealed partial class UIItemTop : UIWindowController
{
    const string TemplatePath = "Item/Prefabs/UIItemTop", Trail = "Module/Item/Prefabs/vfx_item_trail_0";
    const int MostIcons = 6, Points = 5;
    const float SlideFrom = 220, SlideSeconds = 0.2f, IconSize = 70;

    /// <summary>World units in a second, and the length of a flight from which on it is hurried.</summary>
    const float Speed = 6, Long = 1.5f, Hurry = 0.8f;

    readonly List<Tween> flying = [];
    readonly EventListeners events = new(EventDispatcher.Instance);
    ItemBar? left1, left2, right;
    SceneObject root = null!, item = null!, placeHold = null!, placeHoldLeft = null!, top = null!;
    bool isFirst;
    Tween? tweener;

    /// <summary>Counts how often the things in the bar were changed. What flies remembers it.</summary>
    public static ulong Version { get; private set; }

    public override UIWindowType WindowType => UIWindowType.Fixed;
    public override UIWindowLayer WindowLayer => UIWindowLayer.NormalTop;

    public static void Open() => UIManager.Instance.OpenWindow<UIItemTop>(TemplatePath);
    public static UIItemTop? Get() => UIManager.Instance.GetOpenedWindow<UIItemTop>();

    public void RefreshItemBar(ItemBar.Data? left1, ItemBar.Data? left2, ItemBar.Data? right, ItemBarStyle style)
    {
        // The first data after opening slides the bar in. PlayAnimation clears the flag, but only
        // if it really starts a slide.
        if (isFirst)
            PlayAnimation();
        this.left1?.SetData(left1);
        this.left2?.SetData(left2);
        this.right?.SetData(right);
        placeHold.ActiveSelf = style is ItemBarStyle.RightPlaceHold or ItemBarStyle.PlaceHold;
        placeHoldLeft.ActiveSelf = style is ItemBarStyle.LeftPlaceHold or ItemBarStyle.PlaceHold;
        Version++;
    }

    /// <summary>Flies icons of a thing, six at most.</summary>
    /// <param name="onArrive">Runs for each of them.</param>
    /// <param name="onComplete">Runs once, after the last one, or at once if there is none.</param>
    public void PlayItemFlyAnimation(int id, int count, SceneObject from, SceneObject to, Action? onArrive, Action? onComplete, ItemFlyType flyType, bool useEffect, bool useAudio)
    {
        // A count of 20 gives 6 icons, so onArrive runs 6 times and must not add one item per
        // call.
        var icons = Math.Min(count, MostIcons);
        if (icons < 1)
            onComplete?.Invoke();
        for (var i = 0; i < icons; i++)
        {
            var icon = MakeIcon(id, useEffect);
            // Only the icon with the highest index carries onComplete; arrivals are not counted.
            CoroutineManager.Instance.StartCoroutine(Land(Fly(icon, from, to, i, flyType), icon, onArrive, i == icons - 1 ? onComplete : null));
        }
        if (useAudio && icons > 0)
            AudioManager.Instance.PlaySound("sfx_ui_fly");
    }

    protected override void PrivateAwake()
    {
        (isPlayDefaultOpenAudio, isPlayDefaultCloseAudio) = (false, false);
        (root, item, top) = (GetItem("Root")!, GetItem("Root/Hide/ItemFly")!, GetItem("Root/Top")!);
        (placeHold, placeHoldLeft) = (GetItem("Root/Top/Layout/PlaceHold")!, GetItem("Root/Top/LayoutLeft/PlaceHold")!);
        left1 = ItemBar.LoadItemBar(GetItem("Root/Top/LayoutLeft/Left1")!);
        left2 = ItemBar.LoadItemBar(GetItem("Root/Top/LayoutLeft/Left2")!);
        right = ItemBar.LoadItemBar(GetItem("Root/Top/Layout/Right")!);
    }

    protected override void OnOpenWindow(UIWindowData? data)
    {
        base.OnOpenWindow(data);
        isFirst = true;
        ItemFlyModel.Instance.UIItemTop = ItemBarModel.Instance.UIItemTop = this;
        events.Add(EventEnum.OpenUIWindow, SlideFor);
        events.Add(EventEnum.CloseUIWindow, SlideFor);
    }

    /// <summary>What still flies arrives at once.</summary>
    protected override void OnCloseWindow(bool destroy)
    {
        // Land takes flights out of the list as they end, so the loop goes over a copy.
        foreach (var flight in flying.ToArray())
            flight.Complete();
        foreach (var bar in new[] { left1, left2, right })
            bar?.Clear();
        events.Clear();
        // Both models must let go of the window here, or they would go on using a closed one.
        ItemFlyModel.Instance.UIItemTop = ItemBarModel.Instance.UIItemTop = null;
        base.OnCloseWindow(destroy);
    }

    void SlideFor(global::BaseEvent happened)
    {
        // The first value of the event is the window it is about. The bar's own opening and
        // closing must not make it slide.
        if ((happened as BaseEvent)?.datas is [UIWindow window, ..] && window != this)
            PlayAnimation();
    }

    void PlayAnimation()
    {
        // A slide under way is left to end, so windows that open and close in quick succession do
        // not throw the bar back to its start.
        if (tweener is { IsRunning: true })
            return;
        isFirst = false;
        top.Rect!.AnchoredPosition = new(0, SlideFrom);
        tweener = top.MoveAnchoredTo(Vector2.Zero, SlideSeconds);
    }

    /// <summary>However the flight or the bar ends, whoever waits goes on.</summary>
    IEnumerator Land(Tween flight, SceneObject icon, Action? onArrive, Action? onComplete)
    {
        // Held from before the wait until after it, so that OnCloseWindow finds the flight.
        flying.Add(flight);
        yield return flight;
        flying.Remove(flight);
        // The icon may be gone already, but the callbacks still have to run, as others wait for
        // them.
        if (icon.Exists())
            icon.Destroy();
        onArrive?.Invoke();
        onComplete?.Invoke();
    }

    SceneObject MakeIcon(int id, bool useEffect)
    {
        var icon = item.Copy(root);
        icon.ActiveSelf = true;
        icon.Rect!.Size = new(IconSize);
        icon.Get<Image>()!.Sprite = ItemModel.Instance.GetItemSprite(id, isSmall: true);
        if (useEffect)
            ResourcesManager.Instance.LoadResource<Template>(Trail)?.Make(icon);
        return icon;
    }

    /// <summary>One icon after the other, bent to this side and to that.</summary>
    static Tween Fly(SceneObject icon, SceneObject from, SceneObject to, int index, ItemFlyType type)
    {
        var (isHopping, isCopy) = (type == ItemFlyType.PiggyBank, type == ItemFlyType.PlayOrginImage);
        // A copy looks like its source, in picture and size. A source without an Image leaves the
        // item's own sprite at the usual size.
        if (isCopy && from.Get<Image>() is { } image)
            (icon.Get<Image>()!.Sprite, icon.Rect!.Size) = (image.Sprite, from.Rect!.Size);
        var spread = isCopy ? 0 : isHopping ? 1.5f : 0.5f;
        var start = from.Position + new Vector3(Chance.Range(-spread, spread), isCopy ? 0 : Chance.Range(-0.5f, 0.5f), 0);
        icon.Position = start;

        // Hopping icons all bend to the -1 side. Otherwise the sides alternate: even indexes take
        // -1 and odd ones 1, and for copies it is the other way round.
        var side = isHopping || index % 2 == 0 != isCopy ? -1 : 1;
        // The bend grows with the difference in height. With a target 4 units higher and side -1
        // it is -0.4, so the control point moves by -1.2 to -2 on both axes in the default type.
        // At equal height the path is straight.
        var bend = Math.Abs(to.Position.Y - start.Y) * side / 10;
        var most = type == ItemFlyType.Default ? 5 : 8;
        var control = (start + to.Position) / 2 + new Vector3(bend * Chance.Range(3f, most), bend * Chance.Range(3f, most), 0);
        var way = Curve.Smooth(CommonUtils.Bezier2Path(start, control, to.Position, Points));
        // A path of 12 units takes 2 seconds, which is over Long and so cut to 1.6; one of 9 units
        // keeps its 1.5. Hopping icons fly twice as fast.
        var seconds = way.Length / (isHopping ? 2 * Speed : Speed);
        var flight = icon.MoveAlongWorld(way, seconds > Long ? seconds * Hurry : seconds);

        // Copies stay in sight at their source first: index 0 waits 0.5 seconds, index 5 waits
        // 0.9.
        if (isCopy)
            return new Sequence().ThenWait(0.5f + index * 0.08f).Then(flight.Ease(Ease.Linear)).With(icon.ScaleTo(0.8f, seconds / 2));
        // With no size the icon stays unseen until its turn, 0.05 seconds after the one before.
        icon.LocalScale = new(0, 0, 1);
        var popping = new Sequence().ThenWait(index * 0.05f);
        if (isHopping)
        {
            // Read after the start position was set, so the hops end where the path begins and the
            // icon does not jump. They and the pause take 1.58 seconds before the flight.
            var height = icon.LocalPosition.Y;
            popping.Then(icon.MoveYTo(height + 60, 0.16f)).With(icon.ScaleTo(1.15f, 0.16f))
                .Then(icon.MoveYTo(height + 10, 0.42f)).With(icon.ScaleTo(1, 0.42f)).Then(icon.MoveYTo(height, 0.5f)).ThenWait(0.5f);
            return popping.Then(flight.Ease(Ease.Linear)).With(icon.ScaleTo(0.8f, seconds));
        }
        return popping.Then(icon.ScaleTo(new Vector3(1.15f, 1.15f, 1), 0.3f)).Then(icon.ScaleTo(1, 0.2f)).Then(flight);
    }
}
