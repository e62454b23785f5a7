/// <summary>Keeps all that its object held in the beginning in front of the canvas around it, each thing as far as it was.</summary>
public class ParticalOrderInLayer : Component
{
    protected override void Created()
    {
        foreach (var renderer in Object.GetAllBelow<Renderer>(hidden: true))
            renderer.Above ??= renderer.OwnOrder ?? 0;
    }
}
