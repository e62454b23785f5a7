/// <summary>A cell that tells of a reward or a price, with a picture, a name and an amount where its template has a part for them.</summary>
public class UIItemData : UIGameObjectWrapper
{
    /// <summary>The amount alone, as a gain, or as so many pieces.</summary>
    public enum ValueTextFormat { OnlyNumber, PlusNumber, MultiNumber }

    static readonly Color lacking = Color.Parse("#F2453D");

    readonly Image? _imgIcon;
    readonly LocalizeText? _txtName, _txtValue;
    readonly Color _defaultTextColor;

    /// <param name="cell">The object with the parts.</param>
    /// <param name="imgKey">The path of the picture below it; empty for the cell itself.</param>
    /// <param name="nameTxtKey">The path of the name; empty if there is none, as for the amount.</param>
    /// <param name="valueTxtKey">The path of the amount.</param>
    public UIItemData(SceneObject cell, string imgKey, string nameTxtKey = "", string valueTxtKey = "") : base(cell)
    {
        _imgIcon = TryGetItem<Image>(imgKey);
        _txtName = nameTxtKey == "" ? null : GetItem<LocalizeText>(nameTxtKey);
        _txtValue = valueTxtKey == "" ? null : GetItem<LocalizeText>(valueTxtKey);
        _defaultTextColor = _txtValue?.color ?? default;
    }

    /// <summary>What the cell tells of.</summary>
    public ResData? ItemData { get; private set; }

    /// <param name="itemData">What it is, and how many.</param>
    /// <param name="valueTextFormat">How the amount is written.</param>
    /// <param name="setPic">Shows its picture; else the template's stays.</param>
    /// <param name="redIfLack">Writes the amount in red as long as the player has less.</param>
    public void SetData(ResData itemData, ValueTextFormat valueTextFormat, bool setPic = true, bool redIfLack = false)
    {
        ItemData = itemData;
        if (_imgIcon != null && setPic)
            _imgIcon.Sprite = UserData.GetResourceIcon(itemData.id);
        _txtName?.SetText(() => UserData.GetResourceName(itemData.id));
        if (_txtValue == null)
            return;
        _txtValue.SetText(() => Sign(valueTextFormat) + Utils.FormatNumber(itemData.count));
        _txtValue.color = redIfLack && !UserData.Instance.CanAford(itemData) ? lacking : _defaultTextColor;
    }

    static string Sign(ValueTextFormat format) => format switch
    {
        ValueTextFormat.OnlyNumber => "",
        ValueTextFormat.PlusNumber => "+ ",
        _ => "x ",
    };
}
