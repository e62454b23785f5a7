namespace Gameplay;

/// <summary>Says whether the login window offers this kind of sign-in.</summary>
public class AppleAccountSubSystem : GlobalSystem<AppleAccountSubSystem>
{
    public bool SupportAppleLogin() => false;
}
