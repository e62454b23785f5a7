namespace Framework.Wrapper;

/// <summary>Finds the parts of a thing by their bare names.</summary>
public class Skeleton
{
    readonly Dictionary<string, SceneObject> _bones = [];

    public Skeleton(IEnumerable<SceneObject>? transforms)
    {
        foreach (var part in transforms ?? [])
            if (!_bones.TryAdd(part.Name, part))
                Log.Error($"Skeleton Add Bone, a bone has already been collected with same name : {part.Name}");
    }

    public SceneObject? GetBone(string name) => _bones.GetValueOrDefault(name);
}
