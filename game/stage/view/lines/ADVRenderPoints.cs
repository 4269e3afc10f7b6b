namespace TeeSurge;

/// <summary>One place of a ribbon.</summary>
struct ADVRenderPoints
{
    public Vector3 position;
    /// <summary>Smoothed, for drawing.</summary>
    public Vector3 samplePos;
    /// <summary>Across the ribbon.</summary>
    public Vector3 biTangent;
    public Vector4 vColor;
    public float sectionLength;
    /// <summary>Seconds left.</summary>
    public float life;
}
