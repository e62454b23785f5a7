/// <summary>Keeps how many orders were filled on each of the last days.</summary>
public class DailyCompleteTaskNumManager : Singleton<DailyCompleteTaskNumManager>
{
    const int _saveNum = 10;

    /// <summary>The day, counted from 1 since the game was installed.</summary>
    public int GetDayNum() =>
        Utils.GetDayInterval((long)(Saved.Common.InstalledAt / 1000), Utils.GetTimeStampSeconds()) + 1;

    /// <summary>How many orders the player usually fills a day, never less than a few.</summary>
    public int GetAverageTaskNum()
    {
        var (numbers, counts) = (GlobalConfigManager.Instance, Saved.Home.DailyCompleteTaskNums);
        var days = numbers.GetNumValue("daily_package_task_num_days");
        return days < 1 || counts.Count < days
            ? numbers.GetNumValue("daily_package_task_num")
            : Math.Max(counts.TakeLast(days).Sum(static day => day.CompleteTaskNum) / days, numbers.GetNumValue("daily_package_task_num_min"));
    }

    /// <summary>Counts one more order for today.</summary>
    public void SaveCompleteTaskNum()
    {
        var (days, today) = (Saved.Home.DailyCompleteTaskNums, GetDayNum());
        if (days is not [.., { } last] || last.DayNum != today)
        {
            if (days.Count >= _saveNum)
                days.RemoveAt(0);
            days.Add(last = new() { DayNum = today });
        }
        last.CompleteTaskNum++;
    }
}
