using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Willowmend.Generators;

/// <summary>Lists what the code of a project offers to the steps of the tutorial: the targets that are registered, and the positions that are triggered.</summary>
[Generator]
public sealed class GuideGenerator : IIncrementalGenerator
{
    const string Target = "GuideTargetType", Position = "GuideTriggerPosition";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var hooks = context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => HookOf(node) != null, static (found, _) => HookOf(found.Node)!).Collect();
        var project = context.CompilationProvider.Select(static (compilation, _) => compilation.AssemblyName!.Split('.').Last());
        context.RegisterSourceOutput(hooks.Combine(project), static (output, found) =>
        {
            if (!found.Left.IsEmpty)
                output.AddSource("GuideHooks.g.cs", Write(found.Right, found.Left));
        });
    }

    /// <summary>The first argument of a call that registers a target or triggers a position, such as "GuideTargetType.Task".</summary>
    static string? HookOf(SyntaxNode node)
    {
        if (node is not InvocationExpressionSyntax { Expression: var called, ArgumentList.Arguments: { Count: > 0 } arguments }
            || arguments[0].Expression is not MemberAccessExpressionSyntax named)
            return null;
        var name = called switch
        {
            MemberAccessExpressionSyntax member => member.Name.Identifier.Text,
            IdentifierNameSyntax plain => plain.Identifier.Text,
            _ => "",
        };
        return (name, named.Expression.ToString()) is ("RegisterTarget", Target) or ("Trigger", Position) ? named.ToString() : null;
    }

    static string Write(string project, ImmutableArray<string> hooks)
    {
        var sorted = hooks.Distinct().OrderBy(static name => name, StringComparer.Ordinal).ToList();
        return $$"""
            /// <summary>What the code of this project offers to the steps of the tutorial.</summary>
            public static class {{project}}GuideHooks
            {
                /// <summary>What steps can point at.</summary>
                public static System.Collections.Generic.IReadOnlyList<{{Target}}> Targets { get; } = [{{Of(Target)}}];

                /// <summary>Where they can begin.</summary>
                public static System.Collections.Generic.IReadOnlyList<{{Position}}> Positions { get; } = [{{Of(Position)}}];
            }

            """;

        string Of(string kind) => string.Join(", ", sorted.Where(name => name.StartsWith(kind + ".", StringComparison.Ordinal)));
    }
}
