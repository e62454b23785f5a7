/// <summary>What the player comes home for.</summary>
public enum DecoOperationType
{
    None,
    /// <summary>To buy a place.</summary>
    Buy,
    /// <summary>To see a place and what it costs.</summary>
    Visit,
    /// <summary>To see looks at their places.</summary>
    Preview,
    /// <summary>To see looks put up that were given to him.</summary>
    Install,
}
