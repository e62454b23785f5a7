namespace Willowmend.Stories;

/// <summary>Two people, two devices and one server: whatever is cut off in between, everybody keeps his village and what he paid for.</summary>
public class HouseholdStories
{
    const string Desk = "", Laptop = "laptop";

    [Fact]
    public void Who_changes_the_device_twenty_times_loses_nothing_and_is_asked_nothing()
    {
        using var house = new Household();
        house.Bind("biscuit");
        for (var change = 1; change <= 20; change++)
        {
            Household.Serve(10);
            house.Use(change % 2 == 1 ? Laptop : Desk);
            if (change == 1)
                house.GoIn("biscuit");
            else
                house.GoIn();
            Assert.Equal((change * 10, 0), (TaskModuleManager.Instance.CompleteTaskNum, house.Questions + house.Notices.Count));
        }
    }
}
