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
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Keys_outlive_the_loss_of_one_file_and_without_both_the_player_gets_new_ones()
    {
        var folder = Directory.CreateTempSubdirectory("secrets").FullName;
        var (file, spare) = (Path.Combine(folder, "secrets.json"), Path.Combine(folder, "secrets.spare.json"));
        var made = Use();
        foreach (var spoil in (Action[])
        [
            () => File.Delete(file),
            () => File.WriteAllText(file, ""),
            () => File.WriteAllText(file, File.ReadAllText(file).Replace(made.Vector, "torn")),
            () => File.WriteAllText(spare, "{"),
            () => File.Delete(file),
        ])
        {
            spoil();
            Assert.Equal(made, Use());
        }

        File.WriteAllText(file, "");
        File.WriteAllText(spare, "");
        Complaints.Clear();
        Assert.NotEqual(made, Use());
        Assert.All(Complaints, complaint => Assert.Contains("are damaged", complaint));
        Assert.True(File.Exists(file + ".damaged"));
        Complaints.Clear();
        Directory.Delete(folder, recursive: true);

        (string Key, string Vector) Use()
        {
            Secrets.Use(folder, mayMake: true);
            return (Secrets.Instance.AesKey, Secrets.Instance.AesVector);
        }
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
