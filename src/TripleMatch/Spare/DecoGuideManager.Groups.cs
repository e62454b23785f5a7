namespace OutsideGuide;

/// <summary>This part keeps lessons that wait for their turn.</summary>
public sealed partial class DecoGuideManager
{
    readonly List<int> _guideGroups = [];

    public void AddGuideGroup(int id)
    {
        if (!_guideGroups.Contains(id))
            _guideGroups.Add(id);
    }

    public void RemoveGuide(int id) => _guideGroups.Remove(id);

    /// <summary>Lets a lesson wait behind all others.</summary>
    public void ExecutorGuide(int id)
    {
        RemoveGuide(id);
        AddGuideGroup(id);
    }

    /// <summary>Tells at once whose turn it is: the first one that was not learned yet.</summary>
    public void CheckCanDoGuide()
    {
        if (_guideGroups.Find(id => !GetGuideState(id)) is > 0 and var next)
            TMatch.EventDispatcher.Instance.DispatchEventImmediately(TMatch.EventEnum.GAMEGUIDE_START, next);
    }
}
