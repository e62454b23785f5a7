/// <summary>The monkey on the table over the board. It shows what the player has seen, and climbs when it is told to.</summary>
public class MergeClimbTree : MergeEventTile
{
    int _currentLevel, _currentValue;

    static ClimbTreeModel Model => ClimbTreeModel.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        _currentLevel = Model.CurLevel;
        _currentValue = Model.GetUpperScore(Model.TotalScore, _currentLevel);
        UpdateRewards();
        OnChangeValue();
    }

    /// <summary>Counts up by points that have come in.</summary>
    public void PerformAddValue(int subNum, float time, Action? callBack = null)
    {
        PlayHappy();
        var added = 0;
        Tweens.Count(0, subNum, time, now =>
        {
            _currentValue += (int)now - added;
            added = (int)now;
            OnChangeValue();
        }).Of(this).WhenDone(() => callBack?.Invoke());
    }

    protected override void Created()
    {
        base.Created();
        Guide.RegisterTarget(GuideTargetType.ClimbTreeGameDes, Object);
    }

    /// <summary>Says once what becomes of bananas, when nothing else is taught.</summary>
    protected override void RefreshCountDown()
    {
        base.RefreshCountDown();
        if (Guide.CurrentConfig == null)
            Guide.Trigger(GuideTriggerPosition.ClimbTreeGameDes);
    }

    protected override void Open() => UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);

    void UpdateRewards()
    {
        if (_currentLevel < Model.MaxLevel)
            Part("RewardGroup").ShowRows(Model.GetLevelRewards(_currentLevel + 1), static (cell, reward) => cell.Get<Image>()!.Sprite = UserData.GetResourceIcon(reward.id));
    }

    void OnChangeValue()
    {
        var all = Model.GetLevelStageScore(_currentLevel);
        Part<Slider>("Slider").Value = all > 0 ? (float)_currentValue / all : 1;
        Part<Label>("Slider/Text").Text = all > 0 ? $"{_currentValue}/{all}" : LocalizationManager.Instance.GetLocalizedString("UI_common_max");
        Part("Finish").ActiveSelf = _currentValue >= all;
    }
}
