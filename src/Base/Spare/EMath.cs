/// <summary>The arc of what is thrown or hops.</summary>
public static class EMath
{
    /// <summary>A point on the way.</summary>
    /// <param name="height">How far above the straight way its middle lies.</param>
    /// <param name="t">0 is the start, 1 the end. Outside of them it only falls.</param>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) =>
        Vector3.Lerp(start, end, Math.Clamp(t, 0, 1)) + new Vector3(0, 4 * height * (t - t * t), 0);

    /// <inheritdoc cref="Parabola(Vector3, Vector3, float, float)"/>
    public static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t) =>
        Parabola(new Vector3(start, 0), new Vector3(end, 0), height, t).AsVector2();
}
