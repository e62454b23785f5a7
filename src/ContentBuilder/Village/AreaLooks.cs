using System.Globalization;
using System.Numerics;

namespace Willowmend.ContentBuilder.Village;

/// <summary>Makes the looks of all places of an area: a template and an icon for each, and the atlases that they share.</summary>
sealed class AreaLooks(SourceFile sheet, Atlas pictures, Icons icons, JobOutput output)
{
    /// <summary>The looks of a place in the order of their ids; the first is what stands there before any choice, the last is won in an event.</summary>
    static readonly string[] looks = ["broken", "plain", "playful", "grand", "event"];

    /// <summary>The most steps in which a look appears, however many pieces it has.</summary>
    const int MostSteps = 9;

    /// <summary>The room around a look that a finger may touch, in units of the plan.</summary>
    const float TouchMargin = 8;

    const float IconSize = 130;

    /// <summary>A piece that stands so high above the place's foot, and is no larger, is on top of something.</summary>
    const float RaisedFrom = 30, RaisedUpTo = 90;

    /// <summary>What is higher than that rises as a house does.</summary>
    const float HouseFrom = 130;

    internal void Build()
    {
        var reader = new Sheet(sheet, output);
        var pieces = new SortedDictionary<int, List<Piece>>();
        foreach (var row in reader.Rows)
        {
            var look = Array.IndexOf(looks, reader.Text(row, "look"));
            if (look < 0)
            {
                output.Error(sheet, row.Line, $"look: \"{reader.Text(row, "look")}\" is none of {string.Join(", ", looks)}.");
                continue;
            }
            var item = reader.Id(row, "place") * 10 + look;
            if (!pieces.TryGetValue(item, out var list))
                pieces[item] = list = [];
            var piece = Piece.Read(reader, row);
            list.Add(piece);
            pictures.Add(sheet, piece, looks[look]);
        }
        var area = Plan.AreaOf(pieces.Keys.First() / 10);
        var atlas = Plan.Atlas($"Build{area}", $"Build{area}Atlas");
        pictures.Draw(atlas);
        foreach (var (item, list) in pieces)
        {
            output.Add($"{Plan.Folder}/Prefabs/Building/{area}/{item}/{item}", new Template(Make(item, list, atlas)));
            output.AddName("look", item.ToString(CultureInfo.InvariantCulture));
            icons.Add(item.ToString(CultureInfo.InvariantCulture), list, IconSize);
        }
        icons.Draw(Plan.Atlas($"Area{area}", $"Area{area}Atlas"));
    }

    TemplatePart Make(int item, List<Piece> pieces, string atlas)
    {
        var isBroken = item % 10 == 0;
        var ways = new Dictionary<string, List<TemplatePart>>();
        for (var i = 0; i < pieces.Count; i++)
        {
            var step = (1 + i * Math.Min(pieces.Count, MostSteps) / pieces.Count).ToString(CultureInfo.InvariantCulture);
            var way = pictures.WayOf(pieces[i], isBroken) ?? (isBroken ? "" : UsualWay(pieces[i]));
            if (!ways.TryGetValue(way, out var parts))
                ways[way] = parts = [];
            parts.Add(pictures.Show(atlas, step, pieces[i], pieces[i].IsFlat ? Plan.FlatDepth : -i * Plan.Step));
        }
        var (lower, upper) = Piece.BoundsOf(pieces);
        // An effect goes off with a piece beside it.
        var main = ways.GetValueOrDefault("") ?? ways.Values.First();
        var (first, last) = (main[0].Name, main[^1].Name);
        main.Add(new($"{(isBroken ? "vexSmoke" : "vexClean")}_{first}"));
        if (!isBroken)
            main.Add(new($"vexFlower_{last}") { Position = new(0, Plan.Length(upper.Y / 2), -1) });
        var children = ways.SelectMany(way => way.Key == "" ? way.Value : [new(way.Key) { Children = way.Value }]).ToList();
        children.Add(new("Tip") { Position = new(0, Plan.Length(Math.Min(upper.Y, 150)), 0) });
        children.Add(new("CameraTip") { Position = new(0, Plan.Length(upper.Y / 2), 0) });
        return new(item.ToString(CultureInfo.InvariantCulture))
        {
            Components = [new(nameof(FlatCollider), [("Outline", Corners(lower - new Vector2(TouchMargin), upper + new Vector2(TouchMargin)))])],
            Children = children,
        };
    }

    /// <summary>How most pieces come when a look is put up: what lies flat spreads out, what hangs or sits on top falls into its place, and houses rise.</summary>
    static string UsualWay(Piece piece) =>
        piece.IsFlat ? "Alpha_01" : piece.At.Y > RaisedFrom && piece.Size.Y < RaisedUpTo ? "Fall_01" : piece.Size.Y > HouseFrom ? "Wall_01" : "";

    internal static string Corners(Vector2 lower, Vector2 upper) => string.Join("; ",
        new[] { lower, new(lower.X, upper.Y), upper, new(upper.X, lower.Y) }.Select(corner => FormattableString.Invariant($"{Plan.Length(corner.X)} {Plan.Length(corner.Y)}")));
}
