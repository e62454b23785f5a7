namespace Framework.Wrapper;

/// <summary>An empty scene object of its own, which outlives the scene until it is disposed.</summary>
public sealed class Node() : GameObjectWrapper(GameObjectFactory.Create(true)), IDisposable
{
    public void Dispose() => GameObjectFactory.Destroy(GameObject);
}
