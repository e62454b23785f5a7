/// <summary>Gives its graphic other colours than it has: paler, darker, harder or clearer.</summary>
public class FixedColor : Component
{
    Material? m_Material;

    /// <summary>These take effect with the next <see cref="Apply"/>.</summary>
    [Field] public float Saturation { get; set; } = 1;
    [Field] public float Brightness { get; set; } = 1;
    [Field] public float Contrast { get; set; } = 1;
    [Field] public float alpha { get; set; } = 1;

    public void SetWeblockSaturation()
    {
        alpha = 0.7f;
        SetLockBoxSaturation();
    }

    public void SetLockBoxSaturation()
    {
        (Saturation, Brightness) = (0.6f, 0.85f);
        Apply();
    }

    public void RecoverNormal()
    {
        (Saturation, Brightness, Contrast, alpha) = (1, 1, 1, 1);
        Apply();
    }

    public void Apply()
    {
        if (m_Material is not { } material)
            return;
        material.Set("_Saturation", Saturation);
        material.Set("_Brightness", Brightness);
        material.Set("_Contrast", Contrast);
        material.Set("_Alpha", alpha);
    }

    protected override void Created() => m_Material = new("Adjust");
    protected override void Started() => Object.Get<Graphic>()?.Material = m_Material;

    protected override void Destroyed()
    {
        if (Object.Get<Graphic>() is { } graphic && graphic.Material == m_Material)
            graphic.Material = null;
    }
}
