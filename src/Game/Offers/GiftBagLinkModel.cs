/// <summary>Gifts that are taken one after the other.</summary>
public class GiftBagLinkModel : ActivityEntityBase<GiftBagLinkModel>;
