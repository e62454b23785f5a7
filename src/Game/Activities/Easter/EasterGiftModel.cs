/// <summary>What is offered for money during the Easter event. That is not held yet.</summary>
public class EasterGiftModel : ActivityEntityBase<EasterGiftModel>;
