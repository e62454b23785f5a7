/// <summary>Sets a progress bar and its text back when they are hidden.</summary>
public class SliderZero : Component
{
    protected override void Deactivated()
    {
        Object.Find("Slider")?.Get<Slider>()?.Value = 0;
        Object.Find("Slider/progressinfo")?.Get<LocalizeText>()?.SetText(
            LocalizationManager.Instance.GetLocalizedStringWithFormats("&key.UI_loading_progress_text", "0.0"));
    }
}
