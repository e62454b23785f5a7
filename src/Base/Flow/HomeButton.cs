/// <summary>A button of an event in the village.</summary>
/// <param name="Icon">Its sprite, from the usual atlas unless it names another.</param>
/// <param name="Title">The key of a word that fits below it.</param>
public sealed record HomeButton(string Name, string Icon, string Title, Action<SceneObject> Add)
{
    /// <inheritdoc cref="HomeButton(string, string, string, Action{SceneObject})"/>
    public static HomeButton Of<T>(string name, string icon, string title) where T : Aux_ItemBase, new() => new(name, icon, title, static button => button.Add<T>());
}
