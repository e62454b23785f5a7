/*
 * Turns the village's seven sheets into the map's templates, icons and config files. Build runs it
 * all in a fixed order: it gathers the pictures and draws them into one atlas, then assembles the
 * templates that show them, and ends with the area templates, place names, chunks and walks. The
 * helpers read rows through the shared Sheet fields and return parts; Way also adds a template of
 * its own to the output while Content is being put together. Positions stay in plan units until
 * Plan.ToWorld, Stand or Length turns them into world units, so the two must not be mixed.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Deco.Moveable;
using Decoration;
using Decoration.DynamicMap;

namespace Willowmend.ContentBuilder.Village;

/// <summary>Makes the map: the ground, the trees, the anchors of all areas and places, the fog, and the ways that people walk.</summary>
sealed class Land(IReadOnlyList<SourceFile> sheets, Atlas pictures, Icons icons, JobOutput output)
{
    /// <summary>The map is cut into pieces of this size. Those around the camera's are in memory, so one is as large as half of what the widest view shows.</summary>
    static readonly Vector2 chunkSize = new(650, 1100);

    /// <summary>So far to both sides and upwards a place may be seen from its foot.</summary>
    const float Reach = 200;

    static readonly string worldAtlas = Plan.Atlas("World", "WorldAtlas");

    /// <summary>Points a second that walkers go by.</summary>
    const float PointsPerSecond = 60;

    const float IconSize = 90;

    /// <summary>
    /// The sheets are told apart by position alone, so these indexes must follow the order of the
    /// array that VillageStep hands over.
    /// </summary>
    readonly Sheet places = new(sheets[0], output);
    readonly Sheet areas = new(sheets[1], output);
    readonly Sheet scenery = new(sheets[2], output);
    readonly Sheet walks = new(sheets[3], output);
    readonly Sheet flowers = new(sheets[4], output);
    readonly Sheet ways = new(sheets[5], output);
    readonly Sheet wanderers = new(sheets[6], output);

    internal void Build()
    {
        // Trees get their shade whatever the sheet's "shade" column says. The list is kept,
        // because Content later shows the very pieces that are added to the atlas here.
        var trees = scenery.Rows.Select(row => Piece.Read(scenery, row) with { HasShade = true }).ToList();
        foreach (var tree in trees)
            pictures.Add(scenery.File, tree);
        foreach (var row in flowers.Rows)
            pictures.Add(flowers.File, Piece.Read(flowers, row));
        foreach (var row in wanderers.Rows)
            pictures.Add(wanderers.File, Animal(row));
        pictures.Add(areas.File, Fog.Cloud);
        // Everything the world atlas holds has been added by now; a new kind of picture on the map
        // must be added above this line.
        pictures.Draw(worldAtlas);
        output.Add($"{Plan.Folder}/Prefabs/Map/WorldMap", new Template(new("WorldMap") { Children = [new("MapLayer") { Children = [new("Viewport") { Children = [Content(trees)] }] }] }));
        var extents = areas.Rows.Select(row => new Fog.Area(areas.Id(row, "id"), Corner(row), Corner(row) + Extent(row))).ToList();
        var fog = new Fog(pictures, worldAtlas, extents);
        output.Add($"{Plan.Folder}/Prefabs/Map/FogMap", new Template(new("FogMap") { Children = [.. extents.Select(fog.Layer)] }));
        // Each area gets its landmark as an icon twice: 90 large under its id, and 180 large under
        // the id with "_big".
        foreach (var row in areas.Rows)
        {
            var landmark = new Piece(areas.Text(row, "landmark"), Vector2.One, default, 0, false, "", "", false, false);
            icons.Add(areas.Text(row, "id"), [landmark], IconSize);
            icons.Add($"{areas.Text(row, "id")}_big", [landmark], IconSize * 2);
        }
        icons.Draw("DecoAreaIconAtlas");
        foreach (var row in areas.Rows)
            output.Add($"{Plan.Folder}/Prefabs/Area/{areas.Id(row, "id")}", new Template(Area(row)));
        // Number reads an empty cell as 0, which is also a valid coordinate, so the texts are
        // tested instead. Only places with both cells filled are named to other jobs.
        foreach (var row in places.Rows.Where(row => places.Text(row, "x") != "" && places.Text(row, "y") != ""))
            output.AddName("place", places.Text(row, "id"));
        output.Add("configs/decoration/DynamicMap_1", new TextFile(JsonSerializer.Serialize(Chunks(), new JsonSerializerOptions { IncludeFields = true })));
        output.Add("configs/decoration/PathMap", new TextFile(WriteWalks()));
    }

    Vector2 Corner(Tables.CsvRow area) => new(areas.Number(area, "x"), areas.Number(area, "y"));
    /// <summary>
    /// Max throws when there are no rows; Anchors, its only caller, runs once for each area, so
    /// there is at least one.
    /// </summary>
    float TopOfAreas => areas.Rows.Max(row => Corner(row).Y + Extent(row).Y);
    Vector2 Extent(Tables.CsvRow area) => areas.Point(area, "size");

    /// <summary>
    /// The named anchors are plan points: InitPosition equals the plan's middle and so lands at 0 0
    /// in the world, while MinPosition takes in the strip of 450 below the land. Trees are named by
    /// their index, and each one's position is replaced by Plan.Stand, which adds the depth that
    /// follows from its height.
    /// </summary>
    TemplatePart Content(List<Piece> trees) => new("Content")
    {
        Children =
        [
            At("MinPosition", new(0, -Plan.Below)), At("MaxPosition", Plan.Size), At("InitPosition", new(500, 807)), At("FinishPosition", Plan.Size / 2),
            At("ComingSoonTip", new(Plan.Size.X / 2, Plan.Size.Y - 400)),
            new("Ground")
            {
                Components = [new(nameof(GroundTiles), [("Folder", Ground.Folder), ("TileSize", FormattableString.Invariant($"{Plan.Length(Ground.TileSize.X)} {Plan.Length(Ground.TileSize.Y)}"))])],
                Children = [.. from row in Enumerable.Range(0, Ground.Rows) from column in Enumerable.Range(0, Ground.Columns) select Tile(column, row)],
            },
            new("Scenery")
            {
                Children = [.. trees.Select((tree, index) => pictures.Show(worldAtlas, index.ToString(CultureInfo.InvariantCulture), tree, 0) with { Position = Plan.Stand(tree.At) })],
            },
            new("Flowers") { Children = [.. flowers.Rows.Select(Bunch)] },
            new("Areas") { Children = [.. areas.Rows.Select(Anchors)] },
            new("Walks") { Children = [.. walks.Rows.Select(Walker)] },
            new("Ways") { Children = [.. wanderers.Rows.Select(Way)] },
        ],
    };

    /// <summary>Stretches that meet where they begin and end, and the animals that roam them.</summary>
    TemplatePart Way(Tables.CsvRow row)
    {
        var name = wanderers.Text(row, "way");
        var template = $"{Plan.Folder}/Prefabs/Map/{name}";
        // The animal becomes a template of its own, which Wanderers below refers to by path.
        // "under" is in plan units, so 50 is written as 0.5, with a point whatever the culture.
        output.Add(template, new Template(new(name)
        {
            Components = [new(nameof(IsometricMoving), [(nameof(IsometricMoving._floorHeight), FormattableString.Invariant($"{Plan.Length(wanderers.Number(row, "under"))}"))])],
            Children = [pictures.Show(worldAtlas, "Body", Animal(row), 0)],
        }));
        var (parts, segments) = (new List<TemplatePart>(), new List<TemplateComponent>());
        foreach (var stretch in ways.Rows.Where(other => ways.Text(other, "way") == name))
        {
            // The stretch's own segment is not added yet, so segments.Count is its index: the
            // first stretch has the bends "0.1" and "0.2", the second starts at "1.1". That keeps
            // the names apart within one way, where segments find their points by name.
            var bends = ways.Way(stretch, "bends").Select((bend, index) => (Field: $"cp{index + 1}", Name: $"{segments.Count}.{index + 1}", At: bend)).ToList();
            parts.AddRange(bends.Select(bend => At(bend.Name, bend.At)));
            segments.Add(new(nameof(PathSegment), [("p1", Meet("from")), ("p2", Meet("to")), .. bends.Select(bend => (bend.Field, bend.Name))]));

            string Meet(string end)
            {
                var point = ways.Text(stretch, end);
                // A point is named by the text of its cell, and only the first stretch to mention
                // it adds it. Stretches are therefore joined only where the texts agree exactly:
                // "580 206" with two spaces between the numbers would make a second, separate
                // point.
                if (!parts.Exists(part => part.Name == point))
                    parts.Add(At(point, ways.Point(stretch, end)) with { Components = [new(nameof(PathPoint), [])] });
                return point;
            }
        }
        var roam = new TemplateComponent(nameof(Wanderers), [("Template", template), ("Count", wanderers.Text(row, "count")), ("Speed", wanderers.Text(row, "speed"))]);
        return new(name) { Components = [new(nameof(PathInfo), []), .. segments, roam], Children = parts };
    }

    /// <summary>Its middle is what moves.</summary>
    Piece Animal(Tables.CsvRow row) => Piece.Read(wanderers, row) with { IsFlat = true };

    /// <summary>Flowers that open when somebody mends something beside them.</summary>
    TemplatePart Bunch(Tables.CsvRow row)
    {
        var flower = Piece.Read(flowers, row);
        // Three copies around the foot, at depths 0, -0.001 and -0.002; a smaller depth is nearer,
        // so the later ones lie in front.
        var bunch = new[] { new Vector2(-34, 8), new(30, 12), new(-4, -6) }.Select((at, index) => pictures.Show(worldAtlas, $"{index}", flower with { At = at }, -index * Plan.Step));
        return new(flowers.Text(row, "id"))
        {
            Position = Plan.Stand(flower.At),
            Components = [new(nameof(Animator), [("Controller", "Decoration/Animations/Bloom")])],
            Children = [.. bunch],
        };
    }

    /// <summary>
    /// Tile 0 0 starts at -1 -451 in the plan, which is -5.01 -12.58 in the world. The depth comes
    /// to 900, behind the 500 of other flat things.
    /// </summary>
    static TemplatePart Tile(int column, int row) => new(Ground.NameOf(column, row))
    {
        Position = new(Plan.ToWorld(Ground.TileSize * new Vector2(column, row) - new Vector2(1, 1 + Plan.Below)), 2 * Plan.FlatDepth - 100),
        Components = [new(nameof(SpriteRenderer), [])],
    };

    /// <summary>Where an area lies, and from where the camera looks at it.</summary>
    TemplatePart Anchors(Tables.CsvRow row)
    {
        var (size, home) = (Extent(row), areas.Point(row, "home"));
        // An area whose upper edge is the highest of all has its outline stretched to the top of
        // the land: with its corner at 2400 and a height of 800, the outline becomes 3600 - 2400 =
        // 1200 high.
        return new(areas.Text(row, "id"))
        {
            Position = new(Plan.ToWorld(Corner(row)), 0),
            // What stands at the edge of the land reaches beyond its area.
            Components = [new(nameof(FlatCollider), [("Outline", AreaLooks.Corners(Vector2.Zero, Corner(row).Y + size.Y >= TopOfAreas ? size with { Y = Plan.Size.Y - Corner(row).Y } : size))])],
            Children =
            [
                Below("BaseAnchor", Vector2.Zero), Below("LoadingTip", size / 2), Below("CameraOut", home), Below("CameraIn", home), Below("CameraPreview", size / 2),
                Below("Gate", areas.Point(row, "gate") - Corner(row)),
            ],
        };

        // These points are relative to the area's corner, whose position has already taken off the
        // plan's middle, so they are only scaled; ToWorld would shift them twice. "gate" is given
        // on the plan, hence the corner is subtracted from it first.
        static TemplatePart Below(string name, Vector2 at) => new(name) { Position = new(Plan.Length(at.X), Plan.Length(at.Y), 0) };
    }

    /// <summary>An object for each place of an area, below which its looks appear.</summary>
    TemplatePart Area(Tables.CsvRow area)
    {
        // The corner has no depth, so a place's position becomes relative to its area while its
        // depth stays that of the whole map. A foot at 700 907 in an area at 600 807 gives 1 1
        // with depth 0.57735.
        var corner = new Vector3(Plan.ToWorld(Corner(area)), 0);
        // A place belongs to the area that its id divided by 1000 gives: 3012 lies in area 3.
        var own = places.Rows.Where(row => Plan.AreaOf(places.Id(row, "id")) == areas.Id(area, "id"));
        return new(areas.Text(area, "id")) { Children = [.. own.Select(row => new TemplatePart(places.Text(row, "id")) { Position = Plan.Stand(Foot(row)) - corner })] };
    }

    Vector2 Foot(Tables.CsvRow place) => new(places.Number(place, "x"), places.Number(place, "y"));

    static TemplatePart At(string name, Vector2 plan) => new(name) { Position = new(Plan.ToWorld(plan), 0) };

    /// <summary>
    /// Starts at the first point of its way, so a walk needs at least one. The id must equal the
    /// _pathId that WriteWalks gives the baked path.
    /// </summary>
    TemplatePart Walker(Tables.CsvRow row) => new(walks.Text(row, "id"))
    {
        Position = new(Plan.ToWorld(walks.Way(row, "way")[0]), 0),
        Components = [new(nameof(PathMoveLogic), [("_pathId", walks.Text(row, "id"))])],
    };

    /// <summary>Which places lie in which piece of the map. At its edges the pieces reach as far as a camera can.</summary>
    DynamicMap Chunks()
    {
        // Rounded up so that the whole land is covered: 2600 / 650 gives 4 columns and 3600 / 1100
        // gives 4 rows, the topmost reaching beyond the land.
        var (columns, rows) = ((int)MathF.Ceiling(Plan.Size.X / chunkSize.X), (int)MathF.Ceiling(Plan.Size.Y / chunkSize.Y));
        var map = new DynamicMap { _gridCol = columns, _gridRow = rows };
        for (var index = 0; index < columns * rows; index++)
        {
            // Chunks are numbered row by row from the lower left: index 6 is row 1, column 2.
            var (row, column) = (index / columns, index % columns);
            var corner = Plan.ToWorld(chunkSize * new Vector2(column, row));
            map._chunks.Add(new()
            {
                index = index, row = row, col = column,
                minX = corner.X, minY = corner.Y, sizeW = Plan.Length(chunkSize.X), sizeH = Plan.Length(chunkSize.Y),
            });
        }
        foreach (var place in places.Rows)
        {
            var (foot, id) = (Foot(place), places.Id(place, "id"));
            // A place goes into every chunk it may be seen in. A foot at 600 1000 spans 400 to 800
            // and 1000 to 1200, so it is listed in four: columns 0 and 1 of rows 0 and 1.
            foreach (var chunk in map._chunks)
                if (Touches(foot.X - Reach, foot.X + Reach, chunk.col * chunkSize.X, chunkSize.X) && Touches(foot.Y, foot.Y + Reach, chunk.row * chunkSize.Y, chunkSize.Y))
                    chunk._blocks.Add(new(Plan.AreaOf(id), id));
        }
        return map;

        static bool Touches(float from, float to, float start, float length) => from < start + length && to >= start;
    }

    /// <summary>Bakes every way into the points that a walker passes, one for each sixtieth of a second.</summary>
    string WriteWalks()
    {
        var paths = walks.Rows.Select(row =>
        {
            var (way, speed) = (walks.Way(row, "way"), walks.Number(row, "speed"));
            // The remainder leads the last point back to the first, so a walk is a closed loop
            // with as many legs as points.
            return new RT_PathInfo { _pathId = walks.Text(row, "id"), _segmentLists = [.. way.Select((from, index) => Leg(row, from, way[(index + 1) % way.Count], speed))] };
        });
        // Zeros and nulls are left out of the file, so whoever reads it must take a missing value
        // as the default.
        return JsonSerializer.Serialize(new RT_PathMap { _pathInfos = [.. paths] }, new JsonSerializerOptions { IncludeFields = true, DefaultIgnoreCondition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingDefault, IgnoreReadOnlyProperties = true });
    }

    RT_PathSegment Leg(Tables.CsvRow row, Vector2 from, Vector2 to, float speed)
    {
        // Speed is in plan units a second and must be above zero: 120 units at 40 take 3 seconds,
        // which makes 180 points. Fractions are cut off, and a leg without length still gets one
        // point. Steps count from 1, as the start is already the last point of the leg before.
        var count = Math.Max(1, (int)(Vector2.Distance(from, to) / speed * PointsPerSecond));
        // The angle is 0 when the walker goes the way its picture faces, otherwise 180. A leg
        // straight up or down counts as going right.
        return new()
        {
            _waitTime = walks.Number(row, "pause"), _defaultAnimName = walks.Text(row, "rest"), _playAnimName = walks.Text(row, "clip"),
            _rotateAngle = new() { _y = to.X < from.X == (walks.Text(row, "faces") == "left") ? 0 : 180 },
            _points = [.. Enumerable.Range(1, count).Select(step => Point(Plan.ToWorld(Vector2.Lerp(from, to, (float)step / count))))],
        };

        // A thousandth of a world unit is a tenth of a plan unit.
        static RT_Point Point(Vector2 at) => new() { _x = MathF.Round(at.X, 3), _y = MathF.Round(at.Y, 3) };
    }
}
