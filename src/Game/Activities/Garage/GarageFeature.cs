/// <summary>The garage, in which every thing needs a home.</summary>
public sealed class GarageFeature : Feature;
