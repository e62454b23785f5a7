namespace Deco.Moveable;

/// <summary>What is seen of something that moves. Out of sight it is neither drawn nor animated.</summary>
public abstract class DecoMovableGraphic : DecoGraphic
{
    const float SecondsBetweenLooks = 0.1f;

    /// <summary>So far beyond the screen's edges it still counts as seen, in units of the layout.</summary>
    static readonly Vector2 margin = new(50, 100);

    IReadOnlyList<Animator> animators = [];
    IsometricMoving? _isometricMoving;
    float _visibleCheckTick;
    bool _isVisible = true;

    public Vector2 Position => _isometricMoving.Exists() ? _isometricMoving.Object.Position.AsVector2() : default;

    bool Visible
    {
        get
        {
            if (!gameObject.Exists())
                return false;
            var beyond = Vector2.Abs(DecoSceneRoot.Instance.mSceneCamera.ToScreen(gameObject.Position).AsVector2() - Layout.Size / 2) - Layout.Size / 2;
            return beyond.X <= margin.X && beyond.Y <= margin.Y;
        }
    }

    /// <summary>Takes the direction of a step. True if it is to be shown by <see cref="PlayMoving"/>.</summary>
    public abstract bool SetDirection(bool isLeft, bool isFront);
    public abstract void PlayMoving();

    public void SetPosition(Vector2 position)
    {
        if (_isometricMoving.Exists())
            _isometricMoving.SetPosition(position);
    }

    /// <summary>To be called in each frame.</summary>
    public void update(float deltaTime)
    {
        if ((_visibleCheckTick += deltaTime) <= SecondsBetweenLooks)
            return;
        _visibleCheckTick = 0;
        if (Visible == _isVisible)
            return;
        _isVisible = !_isVisible;
        ShowGraphic(_isVisible);
        foreach (var animator in animators)
            animator.Enabled = _isVisible;
    }

    protected override void OnLoad()
    {
        if (gameObject == null)
            return;
        animators = gameObject.GetAllBelow<Animator>();
        _isometricMoving = gameObject.GetOrAdd<IsometricMoving>();
        _isometricMoving.initComponents();
    }

    protected override void OnUnload() => (animators, _isometricMoving) = ([], null);
}
