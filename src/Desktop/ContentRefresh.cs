using Quelmar;
using Quelmar.Config;

namespace Willowmend.Desktop;

/// <summary>
/// Brings a running game up to date after some bundles were built anew. Windows stay open and keep what they show. Fonts
/// and text styles take their turn at the next start.
/// </summary>
static class ContentRefresh
{
    public static void Run(Runtime runtime, IReadOnlyCollection<string> changed, IEnumerable<string> all)
    {
        // Templates hold the pictures, animations and effects that they were loaded with, and labels know their fonts.
        foreach (var bundle in changed.Any(IsHeld) ? all : changed)
            if (!bundle.StartsWith("export/fonts", StringComparison.Ordinal))
                runtime.Assets.Forget(bundle);

        var components = runtime.Scene.Roots.SelectMany(root => root.GetAllBelow<Component>(hidden: true)).ToList();
        foreach (var thing in components.Select(component => component.Object).Distinct())
            UpdateTemplate(runtime.Assets, thing);
        if (changed.Any(IsAtlas))
            components.ForEach(component => UpdateSprites(runtime.Assets, component));
        if (changed.Any(IsText))
            LocaleConfigManager.Instance.InitConfigs(isClear: true);
        // Before that the loading screen reads them.
        if (changed.Any(IsTable) && SceneFsm.mInstance.ClientInited)
            UpdateTables(components);
    }

    static bool IsHeld(string bundle) => IsAtlas(bundle) || bundle.StartsWith("animations", StringComparison.Ordinal) || bundle.StartsWith("effects", StringComparison.Ordinal);
    static bool IsAtlas(string bundle) => bundle.StartsWith("spriteatlas/", StringComparison.Ordinal);
    static bool IsText(string bundle) => bundle.StartsWith("configs/localeconfig", StringComparison.Ordinal);
    static bool IsTable(string bundle) => bundle.StartsWith("configs/", StringComparison.Ordinal) && !IsText(bundle);

    static void UpdateTemplate(AssetLibrary assets, SceneObject thing)
    {
        if (thing.Template is not { Path: not "" } template || assets.Load<Template>(template.Path) is not { } newer || newer == template)
            return;
        newer.Update(thing);
        foreach (var label in thing.GetAllBelow<Label>(hidden: true))
            if (label.Object.Get<LocalizeText>() is { } text && LocalizationManager.Instance.TryGetLocalizedString(label.Text, out _))
                text.SetTerm(label.Text);
        LocalizeText.AddBelow(thing);
    }

    static void UpdateTables(List<Component> components)
    {
        Features.ReadTables();
        foreach (var window in components.OfType<UIWindow>())
            window.ShowAgain();
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.TablesRead);
    }

    static void UpdateSprites(AssetLibrary assets, Component component)
    {
        foreach (var field in FieldSet.Of(component.GetType()).All)
            if (field.Type == typeof(Sprite) && field.Get(component) is Sprite { Atlas: not "" } sprite)
                field.Set(component, assets.Sprite($"{sprite.Atlas}/{sprite.Name}"));
    }
}
