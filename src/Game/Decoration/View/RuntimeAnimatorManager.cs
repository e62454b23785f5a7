/*
 * Loads the shared controllers by name into one dictionary and hands them out from there.
 * InitRuntimeAnimators has to run first: until then a lookup gives null, and DecoItemGraphic would
 * leave its pieces without a controller. DecoItemGraphic also looks up its template's child names
 * here, to learn which children are groups.
 */
namespace Decoration;

/// <summary>The ways in which pieces of the village come and go. All looks share them.</summary>
public class RuntimeAnimatorManager : Singleton<RuntimeAnimatorManager>
{
    const string Folder = "Decoration/Animations/";

    /// <summary>
    /// Each name is part of the asset's path and also the key that a group's name must match
    /// exactly, so the spelling counts.
    /// </summary>
    static readonly string[] names =
    [
        "CommonMapAppear", "CommonMapDisappear", "Floor_Common", "Floor_01", "Floor_02", "Floor_03", "Alpha_01", "Alpha_02", "Wall_01", "Wall_02",
        "Fall_01", "Appear_01", "Appear_02", "Appear_03", "DisappearPlant_01", "DisappearPlant_02", "Float_01", "Left_U_apper", "Left_U_disappear",
        "Left_D_apper", "Left_D_disappear", "Right_U_apper", "Right_U_disappear", "Right_D_apper", "Right_D_disappear", "Lamp_loop", "Lamp_loop2",
        "Common_click", "Alpha_L_appear", "CommonEffect_Disappear", "Alpha_01_TileMap", "Up_appear_01",
    ];

    readonly Dictionary<string, Controller?> controllers = [];

    /// <summary>Loads all of them, once.</summary>
    public void InitRuntimeAnimators()
    {
        if (controllers.Count > 0)
            return;
        // A name without an asset is left out, so its lookup gives null like an unknown one.
        foreach (var name in names.Where(static name => Runtime.Current.Assets.Has<Controller>(Folder + name)))
            controllers[name] = ResourcesManager.Instance.LoadResource<Controller>(Folder + name);
    }

    /// <summary>The one of this very name, or null.</summary>
    public Controller? GetRuntimeAnimator(string animatorName) => controllers.GetValueOrDefault(animatorName);

    public Controller? GetCommonAppearAnimator() => GetRuntimeAnimator("CommonMapAppear");
    public Controller? GetCommonDisappearAnimator() => GetRuntimeAnimator("CommonMapDisappear");
    public Controller? GetCommonClick() => GetRuntimeAnimator("Common_click");
}
