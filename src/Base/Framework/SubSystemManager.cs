/// <summary>Hosts sub-systems in named groups and calls them in the order in which they were added; releases them in the reverse order.</summary>
public class SubSystemManager : IUpdatable, IInitable, IStart, IOnApplicationPause, ILateUpdatable
{
    readonly List<Group> _groups = [];
    readonly Dictionary<string, Group> _groupDict = [];
    readonly List<IUpdatable> _updateList = [];
    readonly List<ILateUpdatable> _lateUpdateList = [];
    readonly List<IOnApplicationPause> _appPauseList = [];
    Group? _currentGroup;

    public virtual void Init() { }

    /// <summary>Adds an empty group and makes it the current one; false if the name is taken.</summary>
    public bool AddGroup(string name)
    {
        if (_groupDict.ContainsKey(name))
        {
            Log.Error($"SubSystemManager AddGroup failed, manager has already contains group of name: {name}");
            return false;
        }
        _currentGroup = new Group(name);
        _groupDict.Add(name, _currentGroup);
        _groups.Add(_currentGroup);
        return true;
    }

    /// <summary>
    /// Creates and initialises a sub-system, then registers it. Without a name it joins the current group; null if there
    /// is none.
    /// </summary>
    public T? AddSubSystem<T>(string? groupName = null) where T : SubSystem, new()
    {
        if (!string.IsNullOrEmpty(groupName) && !_groupDict.ContainsKey(groupName))
            AddGroup(groupName);
        var group = string.IsNullOrEmpty(groupName) ? _currentGroup : _groupDict[groupName];
        if (group == null)
            return null;

        var subSystem = new T();
        (subSystem as IInitable)?.Init();
        (subSystem as IGlobal)?.ToGlobal();
        group.SubSystems.Add(subSystem);
        if (subSystem is IUpdatable updatable)
            _updateList.Add(updatable);
        if (subSystem is ILateUpdatable lateUpdatable)
            _lateUpdateList.Add(lateUpdatable);
        if (subSystem is IOnApplicationPause pausable)
            _appPauseList.Add(pausable);
        _currentGroup = group;
        return subSystem;
    }

    public virtual void Start()
    {
        for (var g = 0; g < _groups.Count; g++)
            for (var i = 0; i < _groups[g].SubSystems.Count; i++)
                (_groups[g].SubSystems[i] as IStart)?.Start();
    }

    public virtual void Update(float deltaTime)
    {
        for (var i = 0; i < _updateList.Count; i++)
            _updateList[i].Update(deltaTime);
    }

    public virtual void LateUpdate(float deltaTime)
    {
        for (var i = 0; i < _lateUpdateList.Count; i++)
            _lateUpdateList[i].LateUpdate(deltaTime);
    }

    public virtual void OnApplicationPause(bool pauseStatus)
    {
        for (var i = 0; i < _appPauseList.Count; i++)
            _appPauseList[i].OnApplicationPause(pauseStatus);
    }

    /// <summary>Releases all sub-systems, the last one first, and empties the host, which can then be filled again.</summary>
    public virtual void Release()
    {
        foreach (var subSystem in _groups.SelectMany(group => group.SubSystems).Reverse())
        {
            subSystem.destory = true;
            (subSystem as IInitable)?.Release();
        }
        _updateList.Clear();
        _lateUpdateList.Clear();
        _appPauseList.Clear();
        _groups.Clear();
        _groupDict.Clear();
    }

    sealed record Group(string Name)
    {
        public List<SubSystem> SubSystems { get; } = new(16);
    }
}
