/// <summary>Shows a figure at once, or when somebody asks for it.</summary>
public class SkeletonImageEx : Component
{
    /// <summary>The figure's path; without one nothing is shown.</summary>
    [Field] public string dataPath { get; set; } = "";

    [Field] public bool immediate { get; set; } = true;

    public void StartExecute() => Object.GetOrAdd<Puppet>().Rig = ResourcesManager.Instance.LoadResource<Rig>(dataPath);

    protected override void Created()
    {
        if (dataPath != "" && immediate)
            StartExecute();
    }
}
