namespace Willowmend.GameServer;

/// <summary>Reads the settings of a server that is started by itself: from a file, then the environment (WILLOWMEND_APISECRET=...), then the command line (--address ...).</summary>
public static class ServerSettings
{
    const string Prefix = "WILLOWMEND_";

    static readonly HashSet<string> names = typeof(ServerOptions).GetProperties().Select(static property => property.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);

    /// <summary>What the environment may hold for others: the game's keys, and how long its tests play.</summary>
    static readonly HashSet<string> others = new([.. typeof(Secrets).GetFields().Select(static key => key.Name), "DAYS", "WALK", "SEED"], StringComparer.OrdinalIgnoreCase);

    /// <summary>Throws <see cref="ArgumentException"/> with a sentence for the operator: a setting that nobody heard could open another data folder.</summary>
    public static ServerOptions Read(string file, string[] arguments)
    {
        for (var i = 0; i < arguments.Length; i++)
        {
            var parts = arguments[i].Split('=', 2);
            Know(parts[0], parts[0].StartsWith("--", StringComparison.Ordinal) ? parts[0][2..] : "");
            if (parts.Length == 1 && ++i == arguments.Length)
                throw new ArgumentException($"{parts[0]} needs a value.");
        }
        foreach (var setting in new ConfigurationBuilder().AddJsonFile(file).Build().GetChildren())
            Know(setting.Key, setting.Key);
        foreach (var setting in new ConfigurationBuilder().AddEnvironmentVariables(Prefix).Build().GetChildren())
            if (!others.Contains(setting.Key))
                Know(Prefix + setting.Key, setting.Key);
        try
        {
            // An operator's own file may be older than a setting.
            var options = new ServerOptions { DataFolder = "", KeepContent = true };
            new ConfigurationBuilder().AddJsonFile(file).AddEnvironmentVariables(Prefix).AddCommandLine(arguments).Build().Bind(options);
            return BindingAddress.Parse(options.Address).Scheme == "http" ? options : throw new FormatException("The server speaks HTTP only.");
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException)
        {
            throw new ArgumentException(error.Message, error);
        }
    }

    static void Know(string written, string name)
    {
        if (!names.Contains(name))
            throw new ArgumentException($"There is no setting \"{written}\".");
    }
}
