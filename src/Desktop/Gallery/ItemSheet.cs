/*
 * Shows the merge lines as three screens of cards with icons. The screens are listed once, but a
 * screen's scene is built when its action runs, and Show then reads both tables anew. A line names
 * its items by id, and the items table gives the picture for each id.
 */
using System.Numerics;
using ZorvanSDK;

namespace Willowmend.Desktop.Gallery;

/// <summary>All things of the merge board, a row for each line, so that one sees whether a line reads as a story.</summary>
static class ItemSheet
{
    const int Rows = 17;
    const float RowHeight = 79, CellWidth = 73;

    public static IReadOnlyList<Screen> Pages { get; } =
        [.. Enumerable.Range(0, 3).Select(page => new Screen($"items-{page + 1}", () => Show(page)))];

    static void Show(int page)
    {
        new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().Background = Color.Parse("#F3DCAE");
        // An id that occurs twice throws here, and an id that a line names but this table lacks
        // throws below.
        var items = Read<TableMergeItem>("mergeitem").ToDictionary(item => item.id);
        var y = Layout.Height / 2 - RowHeight / 2 - 10;
        // The second page skips 17 lines and takes the next 17; three pages have room for 51.
        foreach (var line in Read<TableMergeLine>("mergeline").Skip(page * Rows).Take(Rows))
        {
            Put("CoomonAtlas/Card", 0, y, new(Layout.Width - 12, RowHeight - 5));
            // The first icon's centre is 54.5 from the left edge of the layout: half a cell of
            // 36.5, and 18 of margin.
            for (var i = 0; i < line.output.Length; i++)
                Put($"MergeIconAtlas/{items[line.output[i]].image}", (i + 0.5f) * CellWidth - Layout.Width / 2 + 18, y + 3, new(CellWidth - 9));
            y -= RowHeight;
        }
    }

    static void Put(string sprite, float x, float y, Vector2 size)
    {
        var picture = new SceneObject(sprite, Runtime.Current.Interface.Root);
        picture.MakeRect().Size = size;
        picture.Rect!.AnchoredPosition = new(x, y);
        picture.Add<Image>().Sprite = Runtime.Current.Assets.Sprite(sprite);
    }

    static List<T> Read<T>(string table) => TableManager.DeSerialize<T>(Runtime.Current.Assets.Load<TextFile>("configs/merge/" + table)!.Text);
}
