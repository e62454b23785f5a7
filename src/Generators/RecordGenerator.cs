using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Willowmend.Generators;

/// <summary>
/// Completes the save records: gives every field a property that counts changes, and a visit of all fields in their
/// order for clearing, writing and reading.
/// </summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    const string BaseName = "StorageBase";
    const string ForcedName = "ForcedAttribute", QuietName = "QuietAttribute", SavedAsName = "SavedAsAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var records = context.SyntaxProvider.CreateSyntaxProvider(
            static (node, _) => node is ClassDeclarationSyntax { BaseList: not null },
            static (found, _) => found.SemanticModel.GetDeclaredSymbol(found.Node) is INamedTypeSymbol { BaseType.Name: BaseName } record ? Write(record) : null);
        context.RegisterSourceOutput(records.Where(static record => record != null), static (output, record) =>
            output.AddSource(record!.Value.Name + ".g.cs", record.Value.Text));
    }

    static (string Name, string Text)? Write(INamedTypeSymbol record)
    {
        var fields = record.GetMembers().OfType<IFieldSymbol>().Where(field => !field.IsStatic && !field.IsImplicitlyDeclared).ToList();
        var text = new StringBuilder("#nullable enable\n");
        text.Append($"namespace {record.ContainingNamespace.ToDisplayString()};\n\npartial class {record.Name}\n{{\n");
        // An amount kept in parts is reached through its own operations only.
        if (record.GetMembers("GetValue").IsEmpty)
            foreach (var field in fields)
                text.Append(Property(field));
        text.Append("    protected internal override void Visit(FieldVisitor visitor)\n    {\n");
        foreach (var field in fields)
            text.Append(field.IsReadOnly
                ? $"        visitor.Visit(\"{SavedName(field)}\", {field.Name});\n"
                : $"        visitor.Visit(\"{SavedName(field)}\", ref {field.Name}, {Forced(field)});\n");
        text.Append("    }\n}\n");
        return (record.Name, text.ToString());
    }

    static string Property(IFieldSymbol field)
    {
        var type = field.Type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat.AddMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier));
        var name = char.ToUpperInvariant(field.Name[0]) + field.Name.Substring(1);
        return field.IsReadOnly ? $"    public {type} {name} => {field.Name};\n"
            : Has(field, QuietName) ? $"    public {type} {name} {{ get => {field.Name}; set => {field.Name} = value; }}\n"
            : $"    public {type} {name} {{ get => {field.Name}; set => Set(ref {field.Name}, value, {Forced(field)}); }}\n";
    }

    static string SavedName(IFieldSymbol field) =>
        field.GetAttributes().FirstOrDefault(static has => has.AttributeClass?.Name == SavedAsName)?.ConstructorArguments[0].Value as string ?? field.Name;

    static string Forced(IFieldSymbol field) => Has(field, ForcedName) ? "true" : "false";

    static bool Has(IFieldSymbol field, string attribute) => field.GetAttributes().Any(has => has.AttributeClass?.Name == attribute);
}
