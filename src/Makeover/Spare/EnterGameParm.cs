/// <summary>Which level to enter.</summary>
public class EnterGameParm
{
    public int LevelID = -1;
}
