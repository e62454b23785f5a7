/// <summary>The usual view of the village, with the currency bar over it.</summary>
public class Main_HomeController : SuperMainController
{
    public override void Show()
    {
        UIHomeMainController.UpdateAuixControllers();
        Object.ActiveSelf = true;
    }

    protected override void Created() => CurrencyGroupManager.Instance.Show();
}
