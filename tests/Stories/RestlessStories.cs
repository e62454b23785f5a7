namespace Willowmend.Stories;

/// <summary>
/// Players who do what nobody thought of, each from another start: a new village, one that is half mended, and one that is done.
/// A day is enough to see whether one can go on; with more days in WILLOWMEND_WALK they find more, and another WILLOWMEND_SEED
/// sends others out.
/// </summary>
public sealed class RestlessStories
{
    static readonly int days = Read("WILLOWMEND_WALK", 1), seed = Read("WILLOWMEND_SEED", 1);

    public static TheoryData<int> Seeds => [seed, seed + 1, seed + 2];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_a_player_does_he_can_go_on_and_has_what_is_his(int seed)
    {
        using var player = new RestlessPlayer(seed);
        player.Walk(days);
    }

    static int Read(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out var wanted) ? wanted : usual;
}
