namespace Willowmend.Game.Tests.Activities;

public sealed class MultipleScoreTests : PlayerTest
{
    [Theory]
    [InlineData("[1]", "[3]", 3)]
    [InlineData("[1,1]", "[2,5]", 2)]
    [InlineData("[0,1]", "[2]", 1)]
    [InlineData("[]", "[]", 1)]
    public void Points_are_multiplied_by_the_factor_of_their_kind_while_it_runs(string kinds, string factors, int factor)
    {
        var model = MultipleScoreModel.Instance;
        var table = $$"""{"multiplescore":[{"influenceFunction":{{kinds}},"multiple":{{factors}}}]}""";

        model.InitFromServerData(new() { ActivityId = "double", StartTime = 1, EndTime = ulong.MaxValue, Config = table });
        Assert.Equal(factor, model.GetMultiple(MultipleScoreModel.InfluenceFuncType.Mermaid));

        model.InitFromServerData(new() { ActivityId = "double", StartTime = 1, EndTime = 2, Config = table });
        Assert.Equal(1, model.GetMultiple(MultipleScoreModel.InfluenceFuncType.Mermaid));
    }
}
