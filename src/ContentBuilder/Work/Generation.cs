using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Willowmend.ContentBuilder.Tables;

namespace Willowmend.ContentBuilder;

/// <summary>
/// Stands for what a program has to know before it can read this content: the parts of windows, the fields of components, the columns
/// of tables, and how assets are stored. Programs ask the server for content by this number, so none gets what only newer ones can read.
/// </summary>
static class Generation
{
    internal static int Of(BundlePlan plan, IEnumerable<PackedAsset> assets)
    {
        var library = new AssetLibrary();
        var templates = assets.Where(static asset => asset.Kind == AssetKinds.Of(typeof(Template)).Name).AsParallel().SelectMany(asset =>
        {
            var path = AssetPath.Parse(asset.Path);
            var template = (Template)AssetKinds.Of(typeof(Template)).Read(new AssetReader(path, asset.Bytes(), library));
            // The parts of places and levels are named by tables, and come and go with them. Code knows those of all else.
            return Needs(template.Root, plan.GroupOf(path.Folder)!.UpdateWhole ? asset.Path : null);
        });
        var columns = from type in typeof(TableBase).Assembly.GetTypes()
                      where type.IsSubclassOf(typeof(TableBase))
                      from field in Table.FieldsOf(type)
                      select $"{type.Name}.{field.Name} {field.FieldType}";
        var all = string.Join('\n', templates.Concat(columns.AsParallel()).Distinct().Order(StringComparer.Ordinal)) + StepCode.Storage;
        return BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(all))) & int.MaxValue;
    }

    /// <param name="path">Where code looks for the part; null where none does.</param>
    static IEnumerable<string> Needs(TemplatePart part, string? path) =>
    [
        $"{path}",
        .. part.Components.Select(component => $"{path} {component.Class}"),
        .. part.Components.SelectMany(static component => component.Fields.Select(field => $"{component.Class}.{field.Field}")),
        .. part.Children.SelectMany(child => Needs(child, path == null ? null : $"{path}/{child.Name}")),
    ];
}
