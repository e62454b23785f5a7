using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Willowmend.Testers;

/// <summary>A property or a method of the options, as the console shows it.</summary>
public sealed class Option
{
    readonly object owner;
    readonly PropertyInfo? property;
    readonly MethodInfo? method;
    readonly OptionAttribute told;

    Option(object owner, MemberInfo member, OptionAttribute told)
    {
        (this.owner, this.told, Member) = (owner, told, member.Name);
        (property, method) = (member as PropertyInfo, member as MethodInfo);
    }

    /// <summary>The member's own name.</summary>
    public string Member { get; }

    public string Category => told.Category;
    public string Name => told.Name;
    public bool Saves => told.Saves;
    public bool Quits => told.Quits;
    public bool IsAction => method != null;
    public bool CanWrite => property?.SetMethod is { IsPublic: true };
    public Type Type => property?.PropertyType ?? typeof(void);

    /// <summary>What the game says now; the setter acts at once.</summary>
    public object? Value
    {
        get => Unwrapped(() => property!.GetValue(owner));
        set
        {
            Unwrapped(() => { property!.SetValue(owner, value); return null; });
            DebugOptions.ShowAnew();
        }
    }

    public void Press()
    {
        Unwrapped(() => method!.Invoke(owner, null));
        DebugOptions.ShowAnew();
    }

    /// <summary>All options of an object, by the names of their categories.</summary>
    public static IReadOnlyList<IGrouping<string, Option>> Of(object owner) =>
    [
        .. owner.GetType().GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Select(member => (Member: member, Told: member.GetCustomAttribute<OptionAttribute>()))
            .Where(static found => found.Told != null)
            .OrderBy(static found => found.Told!.Sort)
            .Select(found => new Option(owner, found.Member, found.Told!))
            .GroupBy(static option => option.Category)
            .OrderBy(static group => group.Key, StringComparer.Ordinal),
    ];

    /// <summary>Reflection wraps what a member throws, which hides where it came from.</summary>
    static object? Unwrapped(Func<object?> act)
    {
        try { return act(); }
        catch (TargetInvocationException error) when (error.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(error.InnerException);
            throw;
        }
    }
}
