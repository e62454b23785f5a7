namespace Willowmend.Desktop;

/// <summary>What the command line asks for.</summary>
sealed class Options
{
    public const string Help = """
        Willowmend
          --data DIR               keeps the player's data there instead of the user's data folder
          --screens DIR [NAME...]  draws screens into PNG files and quits
        """;

    /// <summary>Where the player's data lies.</summary>
    public string Data { get; private set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Willowmend");

    /// <summary>The folder for pictures of screens, if they are asked for.</summary>
    public string? Screens { get; private set; }

    public List<string> ScreenNames { get; } = [];

    /// <summary>Reads the arguments; throws <see cref="ArgumentException"/> with a sentence for the player.</summary>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            switch (name)
            {
                case "--data":
                    options.Data = Path.GetFullPath(Value());
                    break;
                case "--screens":
                    options.Screens = Value();
                    while (i + 1 < arguments.Length && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal))
                        options.ScreenNames.Add(arguments[++i]);
                    break;
                default:
                    throw new ArgumentException($"\"{name}\" is no option.");
            }

            string Value() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{name} needs a value.");
        }
        return options;
    }
}
