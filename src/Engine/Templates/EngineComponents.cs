/*
 * Turns a fixed list of component classes into their kinds once, when the type is initialized.
 */
namespace Willowmend.Engine;

/// <summary>The engine's components that templates may name.</summary>
static class EngineComponents
{
    /// <summary>
    /// Nothing is gathered by itself: a new component class joins the list only when it is added
    /// here.
    /// </summary>
    internal static readonly ComponentKind[] All =
    [
        Of<Animator>(), Of<Body>(), Of<BoxCollider>(), Of<Button>(), Of<Camera>(), Of<Canvas>(), Of<CapsuleCollider>(), Of<ClickShield>(),
        Of<ClipArea>(), Of<ColumnLayout>(), Of<FlatCollider>(), Of<GridLayout>(), Of<Group>(), Of<Image>(), Of<Label>(), Of<LayoutItem>(),
        Of<Light>(), Of<MeshRenderer>(), Of<PageView>(), Of<Particles>(), Of<Puppet>(), Of<RowLayout>(), Of<ScrollArea>(), Of<ScrollBar>(),
        Of<Shine>(), Of<SizeFitter>(), Of<Slider>(), Of<SoundSource>(), Of<SphereCollider>(), Of<SpriteRenderer>(), Of<TextureImage>(), Of<TextField>(),
        Of<Toggle>(), Of<ToggleGroup>(), Of<TouchArea>(), Of<TouchReceiver>(), Of<Trail>(), Of<VideoPlayer>(),
    ];

    /// <summary>
    /// The constraints make the compiler refuse a class that is abstract, is no Component or lacks
    /// a public parameterless constructor.
    /// </summary>
    static ComponentKind Of<T>() where T : Component, new() => ComponentKind.Of(typeof(T));
}
