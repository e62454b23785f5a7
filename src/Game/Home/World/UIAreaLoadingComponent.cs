/// <summary>Stands over an area that has to be downloaded.</summary>
public class UIAreaLoadingComponent : FollowTargetBase
{
    public int AreaId { get; private set; }

    public void SetData(int areaId) => AreaId = areaId;
}
