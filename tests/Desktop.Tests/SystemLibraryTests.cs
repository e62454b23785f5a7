using System.Reflection;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop.Tests;

public sealed class SystemLibraryTests
{
    /// <summary>A graphics library shows what came to it later to those who ask by name. That many show it otherwise, too, hides the mistake.</summary>
    [Fact]
    public void No_function_is_taken_for_granted_that_only_some_graphics_libraries_show()
    {
        var taken = typeof(GameWindow).Assembly.GetTypes()
            .SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Select(static method => method.GetCustomAttribute<DllImportAttribute>()?.EntryPoint).OfType<string>().ToList();
        Assert.Contains("glTexImage2D", taken);
        Assert.Equal(["glXGetProcAddressARB"], taken.Where(static name => name.EndsWith("ARB", StringComparison.Ordinal)));
    }
}
