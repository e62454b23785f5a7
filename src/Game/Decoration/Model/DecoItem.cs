namespace Deco.Item;

/// <summary>One look of a place. Which one the place wears is the place's own affair.</summary>
public class DecoItem : DecoGraphicHost<DecoItemGraphic>
{
    public enum Status { Lock, Unlock, Owned }

    /// <param name="isDefault">What stands there before any choice.</param>
    public DecoItem(Decoration.TableItem config, StorageItem storage, DecoNode node, bool isDefault)
    {
        Config = config;
        Storage = storage;
        Node = node;
        IsDefault = isDefault;
        Graphic = new(this);
        DecoWorld.ItemLib[Id] = this;
    }

    public int Id => Config.id;
    public Decoration.TableItem Config { get; }
    public StorageItem Storage { get; }
    public DecoNode Node { get; }
    public bool IsDefault { get; }
    public bool IsOwned => Storage.Status == (int)Status.Owned;
    public bool IsActivityItem => Config.source == 1;

    public void Buy() => Storage.Status = (int)Status.Owned;

    /// <summary>Offers it; what costs nothing belongs to the player at once.</summary>
    public void Unlock()
    {
        if (Storage.Status == (int)Status.Lock)
            Storage.Status = !IsActivityItem && Config.price < 1 ? (int)Status.Owned : (int)Status.Unlock;
    }

    public void Show(bool playNormalAnim) => Graphic.Show(playNormalAnim);
    public void Hide(bool playAnim) => CoroutineManager.Instance.StartCoroutine(Graphic.Hide(playAnim));

    /// <summary>Loads it over several frames and calls back at the end.</summary>
    public IEnumerator AsyncLoadGraphic(SceneObject? parent, Action? onFinished) => Graphic.AsyncLoad(parent, onFinished);

    /// <summary>For testers: makes the place put on its first look, and takes this one away.</summary>
    public void DEBUG_SET_LOCKED()
    {
        if (!Node.IsOwned || Node.Config.itemList is not [var first, ..])
            return;
        CoroutineManager.Instance.StartCoroutine(Node.ChangeItem(first, playShowAnim: true, playHideAnim: true));
        Storage.Status = (int)Status.Lock;
    }
}
