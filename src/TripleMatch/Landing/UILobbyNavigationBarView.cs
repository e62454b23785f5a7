/*
 * Moves the landing's row of pages sideways and rearranges the buttons below it to match. Touches
 * and JumpToLobbyNavigationTypeEvent both end in NavigationBarOnClick, which slides the row, swaps
 * the select clips, resizes the buttons through PlaceOf and tells listeners the new page. The
 * numeric order of UIType decides the places of buttons and pages alike, and its names find the
 * buttons. The bar needs a NavigationBarParam when it opens, for the row itself lies outside it.
 */
namespace TMatch;

/// <summary>The row that the pages of the landing lie in.</summary>
public sealed class NavigationBarParam(SceneObject offsetRoot) : UIViewParam
{
    public SceneObject OffsetRoot => offsetRoot;
}

/// <summary>The landing's lower edge: leads from page to page. The chosen one is wider than the others.</summary>
public sealed class UILobbyNavigationBarView : UIView
{
    const float unselectWidth = 125, selectWidth = 256, gapSize = 3;
    const float MoveSeconds = 0.5f, LeaveSeconds = 0.3f, Away = -462;

    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("Root")] SceneObject root = null!;
    [ComponentBinder("BGSelect")] SceneObject BGSelect = null!;
    [ComponentBinder("Root/Team/Tag")] SceneObject teamRedTag = null!;
    SceneObject offsetRoot = null!;

    /// <summary>The pages from left to right, named as their buttons are.</summary>
    public enum UIType { Shop, Energy, Main, Team, Rank }

    /// <summary>The page that is shown.</summary>
    public UIType lastNavigationIndex { get; private set; } = UIType.Main;

    protected override bool IsChildView => true;

    /// <summary>The width of a button, and its middle from that of the bar.</summary>
    public static (float Width, float X) PlaceOf(UIType type, UIType selected)
    {
        // Buttons right of the chosen one shift by the extra 131 that it is wider. On a layout 768
        // wide with Main chosen, Main begins at -128 and has its middle at 0, while Team begins at
        // 131 and has its middle at 193.5.
        var left = -Willowmend.Engine.Layout.Size.X / 2 + (int)type * (unselectWidth + gapSize) + (type > selected ? selectWidth - unselectWidth : 0);
        return type == selected ? (selectWidth, left + selectWidth / 2) : (unselectWidth, left + unselectWidth / 2);
    }

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        offsetRoot = ((NavigationBarParam)param!).OffsetRoot;
        foreach (var type in Enum.GetValues<UIType>())
        {
            var (button, place) = (ButtonOf(type), PlaceOf(type, lastNavigationIndex));
            // Each turn of the loop has its own type, so each handler keeps the page of its
            // button.
            button.Get<Button>()!.Clicked += () => NavigationBarOnClick(type, isClicked: true);
            (button.Rect!.Width, button.LocalPosition) = (place.Width, button.LocalPosition with { X = place.X });
        }
        Play(lastNavigationIndex, "select", isAtEnd: true);
        // Announces the first page here, because NavigationBarOnClick reports only a change.
        EventDispatcher.Instance.DispatchEvent(new LobbyNavigationActiveTypeEvent(lastNavigationIndex));
        events.Add<LobbyMainShowStateEvent>(shown => Object.MoveAnchoredTo(Object.Rect!.AnchoredPosition with { Y = shown.enable ? 0 : Away }, LeaveSeconds));
        events.Add<JumpToLobbyNavigationTypeEvent>(jump => NavigationBarOnClick(jump.page, isClicked: false));
        events.Add<RedPointEvent>(ShowNews);
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }

    /// <summary>Goes to a page.</summary>
    /// <param name="isClicked">The player has touched its button, and hears it.</param>
    public void NavigationBarOnClick(UIType uiType, bool isClicked)
    {
        // The row's X is half a layout width for Main and one width more or less per page: 2.5
        // widths for Shop, -1.5 for Rank. This comes before the check below, so choosing the
        // current page still brings the row to its place.
        Move(offsetRoot, (UIType.Main - uiType + 0.5f) * Willowmend.Engine.Layout.Size.X);
        if (uiType == lastNavigationIndex)
            return;
        if (isClicked)
            AudioSysManager.Instance.PlaySound("Yx_Botton_tip");
        // Must run while lastNavigationIndex still names the page that is left.
        Play(lastNavigationIndex, "unselect", isAtEnd: true);
        Play(uiType, "select", isAtEnd: false);
        lastNavigationIndex = uiType;
        foreach (var type in Enum.GetValues<UIType>())
        {
            var (button, place) = (ButtonOf(type), PlaceOf(type, uiType));
            // Move ends the button's running tweens, so it comes before the width tween that is
            // tied to the same button.
            Move(button, place.X);
            Tweens.Run(button.Rect!.Width, place.Width, MoveSeconds, width => button.Rect.Width = width).Ease(Ease.QuartOut).Of(button);
        }
        Move(BGSelect, PlaceOf(uiType, uiType).X);
        EventDispatcher.Instance.DispatchEvent(new LobbyNavigationActiveTypeEvent(uiType));
    }

    /// <summary>
    /// Only news for the Team page counts. A value of 4 shows the tag with "4", a negative one
    /// shows the tag with its Tips part and no number, and 0 hides the tag.
    /// </summary>
    void ShowNews(RedPointEvent news)
    {
        if (news.Index != (int)UIType.Team)
            return;
        teamRedTag.ActiveSelf = news.Value != 0;
        teamRedTag.Find("NumberText")!.Get<Label>()!.Text = news.Value > 0 ? $"{news.Value}" : "";
        teamRedTag.Find("Tips")!.ActiveSelf = news.Value < 0;
    }

    /// <summary>
    /// The enum's name is the child's name under the root. Renaming one without the other makes
    /// this null, and the callers fail on it.
    /// </summary>
    SceneObject ButtonOf(UIType type) => root.Find($"{type}")!;

    void Play(UIType type, string clip, bool isAtEnd)
    {
        var animator = ButtonOf(type).Get<Animator>()!;
        animator.Play(clip, isAtEnd ? 1 : 0);
    }

    /// <summary>
    /// Earlier tweens end first, so a second choice in mid-movement starts from where the part is
    /// and does not compete with the first.
    /// </summary>
    static void Move(SceneObject part, float x)
    {
        part.KillTweens();
        part.MoveXTo(x, MoveSeconds).Ease(Ease.QuartOut);
    }
}
