/// <summary>One view of the village's screen, or one group of its buttons.</summary>
public interface IMainController
{
    /// <summary>The window that the controller belongs to.</summary>
    UIHomeMainController mainController { get; }

    void Init(UIHomeMainController mainController);
    void Show();
    void Hide();
    bool IsShow();

    /// <summary>An amount that this view shows has changed by so much; it may take so many seconds to show it.</summary>
    void MoneyAnim(int resId, int subNum, float time);
    void InitMoney(int resId, int money);
}
