using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Willowmend.Generators;

/// <summary>
/// Lists the components of a project, so that templates can name them and windows find their controllers. Services that live
/// on an object of their own are left out.
/// </summary>
[Generator]
public sealed class ComponentGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var components = context.SyntaxProvider.CreateSyntaxProvider(
            static (node, _) => node is ClassDeclarationSyntax { BaseList: not null },
            static (found, _) => found.SemanticModel.GetDeclaredSymbol(found.Node) is INamedTypeSymbol type && IsNamed(type) ? type.ToDisplayString() : null);
        var project = context.CompilationProvider.Select(static (compilation, _) =>
            (Name: compilation.AssemblyName!.Split('.').Last(), HasBase: compilation.GetTypeByMetadataName("BaseComponents") != null));
        context.RegisterSourceOutput(components.Where(static name => name != null).Collect().Combine(project), static (output, found) =>
            output.AddSource("Components.g.cs", Write(found.Right.Name, found.Right.HasBase, found.Left!)));
    }

    /// <summary>Whether a template can name the class: anybody may make it, from nothing.</summary>
    static bool IsNamed(INamedTypeSymbol type) =>
        !type.IsAbstract && !type.IsGenericType && type.ContainingType == null && type.DeclaredAccessibility == Accessibility.Public
        && type.InstanceConstructors.Any(made => made.Parameters.IsEmpty && made.DeclaredAccessibility == Accessibility.Public)
        && Bases(type).Any(parent => parent is { Name: "Component", ContainingNamespace.Name: "Engine" })
        && !Bases(type).Any(parent => parent is { Name: "Manager", IsGenericType: true });

    static IEnumerable<INamedTypeSymbol> Bases(INamedTypeSymbol type)
    {
        for (var parent = type.BaseType; parent != null; parent = parent.BaseType)
            yield return parent;
    }

    static string Write(string project, bool hasBase, ImmutableArray<string?> components)
    {
        var text = new StringBuilder($"/// <summary>The components of this project that templates and windows name.</summary>\npublic static class {project}Components\n{{\n");
        text.Append("    public static void Register()\n    {\n");
        if (hasBase)
            text.Append("        BaseComponents.Register();\n");
        foreach (var component in components.Distinct().OrderBy(static name => name, StringComparer.Ordinal))
            text.Append($"        Willowmend.Engine.ComponentKind.Register<global::{component}>();\n");
        return text.Append("    }\n}\n").ToString();
    }
}
