/// <summary>A button with which films pay for what a window offers.</summary>
static class FilmButton
{
    /// <summary>How much the next film of a place pays, as buttons and cards say it.</summary>
    public static string PayOf(string place) => $"+{AdConfigHandle.Instance.GetBonus(place, isUpdateIndex: false)?.FirstOrDefault()?.count}";

    /// <summary>Has the button show a film. When the present of the place has come, which may take several, the window goes.</summary>
    /// <param name="shown">Runs after each film, seen or not.</param>
    public static void PayWithFilms(this UIWindowController window, SceneObject button, string place, Action? shown = null)
    {
        UIAdRewardButton.Create(place, UIAdRewardButton.ButtonStyle.Disable, button, isSeen =>
        {
            shown?.Invoke();
            if (isSeen && AdSubSystem.Instance.GetCurrentPlayCount(place) == 0)
                window.AnimCloseWindow();
            CountFilms();
        }, isOutReward: false);
        CountFilms();

        void CountFilms()
        {
            if (AdSubSystem.Instance.GetRvText(place) is { Length: > 0 } films)
                button.Find("Text")!.GetOrAdd<LocalizeText>().SetText(films);
        }
    }
}
