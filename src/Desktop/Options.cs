namespace Willowmend.Desktop;

/// <summary>What the command line asks for.</summary>
sealed class Options
{
    public const string Help = """
        Willowmend
          --data DIR               keeps the player's data there instead of the user's data folder
          --screens DIR [NAME...]  draws screens into PNG files and quits
          --bench SCREEN           runs a screen for a few seconds and prints what a frame costs; "home", "board",
                                   "store", "village", "match" and "windmill" are played from the start
          --gallery                leafs through what the engine can do, instead of playing
          --server URL             uses a server that runs elsewhere instead of the one inside
          --link URL               the link by which the game was called: "willowmend://open?route=coupon&couponId=BRIDGE"
                                   redeems a coupon
          --pack-services FROM TO  encrypts the settings of outside services in the file FROM with this installation's key, for
                                   content/files/Settings/PluginsConfig.txt, and quits
          --register               puts the game into the menu of a Linux desktop, whose links then open it; the options beside it stay
        """;

    public bool WantsHelp { get; private set; }

    /// <summary>Where the player's data lies.</summary>
    public string Data { get; private set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Willowmend");

    /// <summary>The folder for pictures of screens, if they are asked for.</summary>
    public string? Screens { get; private set; }

    public List<string> ScreenNames { get; } = [];

    /// <summary>The screen to measure, if one is asked for.</summary>
    public string? Bench { get; private set; }

    public bool Gallery { get; private set; }

    /// <summary>The file with the settings of outside services, and the one for what is packed of them, if that is asked for.</summary>
    public (string From, string To)? Services { get; private set; }

    /// <summary>The game is played, be it by the player or to be measured.</summary>
    public bool IsPlaying => Screens == null && !Gallery && Services == null;

    /// <summary>The server to use in place of the one inside, if there is one.</summary>
    public Uri? Server { get; private set; }

    /// <summary>The link by which the game was called, if there is one.</summary>
    public Uri? Link { get; private set; }

    /// <summary>The game is to go into the desktop's menu.</summary>
    public bool Register { get; private set; }

    /// <summary>Reads the arguments; throws <see cref="ArgumentException"/> with a sentence for the player.</summary>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            switch (name)
            {
                case "--help":
                    options.WantsHelp = true;
                    break;
                case "--data":
                    options.Data = Path.GetFullPath(Value());
                    break;
                case "--screens":
                    options.Screens = Value();
                    while (i + 1 < arguments.Length && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal))
                        options.ScreenNames.Add(arguments[++i]);
                    break;
                case "--bench":
                    options.Bench = Value();
                    break;
                case "--register":
                    options.Register = true;
                    break;
                case "--pack-services":
                    options.Services = (Value(), Value());
                    break;
                case "--gallery":
                    options.Gallery = true;
                    break;
                case "--server":
                    options.Server = Uri.TryCreate(Value(), UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
                        ? address
                        : throw new ArgumentException($"--server needs a http or https address, not \"{arguments[i]}\".");
                    break;
                // A desktop's menu has none to give.
                case "--link" when i + 1 == arguments.Length:
                    break;
                case "--link":
                    options.Link = Uri.TryCreate(Value(), UriKind.Absolute, out var link) ? link : throw new ArgumentException($"--link needs a whole link, not \"{arguments[i]}\".");
                    break;
                default:
                    throw new ArgumentException($"\"{name}\" is no option.");
            }

            string Value() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{name} needs a value.");
        }
        return options;
    }
}
