/// <summary>What is offered for money during the Easter event.</summary>
public class EasterGiftModel : ActivityEntityBase<EasterGiftModel>;
