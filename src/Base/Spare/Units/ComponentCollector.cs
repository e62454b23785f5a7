namespace Framework.Wrapper;

/// <summary>The parts of an object and all below it, hidden ones too: parents before their children, and one of a kind from each.</summary>
public class ComponentCollector(SceneObject go)
{
    public SceneObject[] Transforms { get; } = [.. All(go)];
    public Renderer[] Renderers { get; } = CollectAll<Renderer>(go);
    public BoxCollider[] BoxColliders { get; } = CollectAll<BoxCollider>(go);
    public Particles[] ParticleSystems { get; } = CollectAll<Particles>(go);
    public MeshRenderer[] MeshFilters { get; } = CollectAll<MeshRenderer>(go);

    public Renderer? FirstRenderer => Renderers.FirstOrDefault();
    public MeshRenderer? FirstMeshFilter => MeshFilters.FirstOrDefault();

    public static T[] CollectAll<T>(SceneObject go) where T : Component => [.. All(go).Select(static thing => thing.Get<T>()).OfType<T>()];

    static IEnumerable<SceneObject> All(SceneObject go) => go.Children.SelectMany(All).Prepend(go);
}
