namespace TMatch.Tests.Level;

public sealed class BenchOrderTests
{
    /// <summary>Letters are kinds of things. Those in small letters are new.</summary>
    [Theory]
    [InlineData("_______", "a", "a______")]
    [InlineData("AB_____", "a", "AaB____")]
    [InlineData("AAB____", "b", "AABb___")]
    [InlineData("_______", "aaa", "aaa____")]
    [InlineData("ABCA___", "a", "ABCAa__")]
    [InlineData("AB_C___", "aa", "AaaBC__")]
    [InlineData("AB_C___", "d", "AB_Cd__")]
    [InlineData("ABCDEF_", "a", "AaBCDEF")]
    [InlineData("AABCDEF", "a", null)]
    [InlineData("ABCDEFG", "h", null)]
    [InlineData("BCDEF__", "aaa", null)]
    [InlineData("_____BA", "a", null)]
    public void Things_stand_beside_their_like_and_the_others_move_up(string bench, string taken, string? expected)
    {
        var order = BenchOrder.Place([.. bench.Select(KindOf)], KindOf(char.ToUpperInvariant(taken[0])), taken.Length);
        Assert.Equal(expected, order == null ? null : string.Concat(order.Select(from => from < 0 ? '_' : from < bench.Length ? bench[from] : taken[from - bench.Length])));
    }

    [Theory]
    [InlineData("ABBB___", 1)]
    [InlineData("ABBAB__", -1)]
    [InlineData("___ACCC", 4)]
    public void Three_alike_side_by_side_can_go(string bench, int first) => Assert.Equal(first, BenchOrder.FindThree([.. bench.Select(KindOf)]));

    [Theory]
    [InlineData("AAAAAA", 2, "AAAAAA")]
    [InlineData("AAAAAA", 3, "AAAAAA")]
    [InlineData("AABABBBAACCAB", 2, "AAABBB")]
    [InlineData("AAABBBAAACC", 3, "AAABBBAAA")]
    [InlineData("AABBCC", 3, "")]
    public void Lightning_strikes_whole_sets_of_each_kind_in_turn(string heap, int sets, string struck) =>
        Assert.Equal(struck, string.Concat(TMatchBoostSystem.ChooseSets(heap, static thing => thing, sets)));

    static int KindOf(char letter) => letter == '_' ? BenchOrder.Free : letter;
}
