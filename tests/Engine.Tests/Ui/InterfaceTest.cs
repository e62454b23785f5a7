using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

/// <summary>A fresh interface for each test, and short ways to put things into it.</summary>
public abstract class InterfaceTest : RuntimeTest
{
    protected InterfaceTest() => Hand = new(Runtime);

    protected Hand Hand { get; }

    protected SceneObject Root => Runtime.Interface.Root;

    /// <summary>Puts an object with one component in the middle of its parent, moved by an offset.</summary>
    protected T Put<T>(string name, SceneObject? parent = null, float x = 0, float y = 0, float width = 100, float height = 100) where T : Component, new()
    {
        var thing = new SceneObject(name, parent ?? Root);
        thing.MakeRect().Size = new(width, height);
        thing.Rect!.AnchoredPosition = new(x, y);
        return thing.Add<T>();
    }

    /// <summary>Puts a button that can be touched into the interface.</summary>
    protected Button PutButton(string name, SceneObject? parent = null, float x = 0, float y = 0, float width = 100, float height = 100) =>
        Put<Image>(name, parent, x, y, width, height).Object.Add<Button>();

    protected static Sprite SpriteOf(string name, int width = 100, int height = 100, Edges border = default) => new()
    {
        Name = name, Texture = new Texture(name, width, height, null), Pixels = new(Vector2.Zero, new(width, height)),
        Size = new(width, height), Border = border,
    };

    /// <summary>The textures of the interface's picture from back to front, in words.</summary>
    protected string Drawn()
    {
        Runtime.Frame();
        var names = new List<string>();
        foreach (var run in Picture.Runs)
            names.Add(run.Texture?.Name ?? "plain");
        return string.Join(' ', names);
    }

    protected DrawList Picture => Runtime.Stage.Pictures.Single(picture => picture.Camera == Runtime.Interface.Camera).List;
}
