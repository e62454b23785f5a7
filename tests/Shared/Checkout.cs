namespace Willowmend.Tests;

/// <summary>The checkout that the tests run in, for those that look at its files.</summary>
static class Checkout
{
    public static string Folder { get; } = Find(AppContext.BaseDirectory);

    static string Find(string folder) => File.Exists(Path.Combine(folder, "Willowmend.slnx"))
        ? folder
        : Find(Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside the repository."));
}
