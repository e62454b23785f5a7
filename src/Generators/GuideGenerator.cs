using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Willowmend.Generators;

/// <summary>Lists what the game's code offers to the steps of the tutorial: the targets that are registered, and the positions that are triggered.</summary>
[Generator]
public sealed class GuideGenerator : IIncrementalGenerator
{
    const string Target = "GuideTargetType", Position = "GuideTriggerPosition";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var hooks = context.SyntaxProvider.CreateSyntaxProvider(static (node, _) => HookOf(node) != null, static (found, _) => HookOf(found.Node)!).Collect();
        var isGame = context.CompilationProvider.Select(static (compilation, _) => compilation.Assembly.GetTypeByMetadataName(Target) != null);
        context.RegisterSourceOutput(hooks.Combine(isGame), static (output, found) =>
        {
            if (found.Right)
                output.AddSource("GuideHooks.g.cs", Write(found.Left));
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

    static string Write(ImmutableArray<string> hooks)
    {
        var sorted = hooks.Distinct().OrderBy(static name => name, StringComparer.Ordinal).ToList();
        return $$"""
            /// <summary>What the game's code offers to the steps of the tutorial.</summary>
            public static class GuideHooks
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
