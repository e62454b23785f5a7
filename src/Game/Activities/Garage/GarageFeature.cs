/// <summary>The garage, in which every thing needs a home.</summary>
public sealed class GarageFeature : Feature
{
    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_GarageCleanup>("GarageCleanup", "Icon_Guitar")];
}
