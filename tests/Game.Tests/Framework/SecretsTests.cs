namespace Willowmend.Game.Tests.Framework;

public sealed class SecretsTests : RuntimeTest
{
    [Fact]
    public void Missing_secrets_stop_the_start_with_a_sentence_that_helps()
    {
        var folder = Directory.CreateTempSubdirectory("secrets").FullName;
        var error = Assert.Throws<InvalidOperationException>(() => Secrets.Use(folder, mayMake: false));
        Assert.Contains("WILLOWMEND_API_SERVER_SECRET_RELEASE", error.Message);
        Secrets.Use(folder, mayMake: true);
        var made = Secrets.Instance.AesKey;
        Secrets.Use(folder, mayMake: false);
        Assert.Equal(made, Secrets.Instance.AesKey);

        File.WriteAllText(Path.Combine(folder, "secrets.json"), "");
        Assert.Throws<FormatException>(() => Secrets.Use(folder, mayMake: false));
        Secrets.Use(folder, mayMake: true);
        Assert.NotEqual(made, Secrets.Instance.AesKey);
        Assert.True(File.Exists(Path.Combine(folder, "secrets.json.damaged")));
        Assert.Contains("are damaged", Assert.Single(Complaints));

        var (file, key) = (Path.Combine(folder, "secrets.json"), Secrets.Instance.AesKey);
        File.WriteAllText(file, File.ReadAllText(file).Replace(Secrets.Instance.AesVector, "torn"));
        Secrets.Use(folder, mayMake: true);
        Assert.Equal(key, Secrets.Instance.AesKey);
        Complaints.Clear();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Secrets_of_the_environment_go_first_and_are_never_written_down()
    {
        const string name = "WILLOWMEND_API_SERVER_SECRET_RELEASE";
        var folder = Directory.CreateTempSubdirectory("secrets").FullName;
        Environment.SetEnvironmentVariable(name, "from outside");
        try { Secrets.Use(folder, mayMake: true); }
        finally { Environment.SetEnvironmentVariable(name, null); }
        Assert.Equal("from outside", Secrets.Instance.API_Server_Secret_Release);
        Assert.DoesNotContain("from outside", File.ReadAllText(Path.Combine(folder, "secrets.json")));
        Directory.Delete(folder, recursive: true);
    }
}
