namespace TeeSurge;

/// <summary>A point or direction in double precision. Paths are stepped in it; only what is handed out is floored.</summary>
public readonly record struct V3(double X, double Y, double Z)
{
    public static readonly V3 Up = new(0, 1, 0);
    public double Length => Math.Sqrt(Dot(this, this));
    public bool IsFinite => double.IsFinite(X) && double.IsFinite(Y) && double.IsFinite(Z);
    public double Flat => Math.Sqrt(X * X + Z * Z);

    public static double Dot(in V3 a, in V3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    public static V3 operator +(in V3 a, in V3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static V3 operator -(in V3 a, in V3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static V3 operator *(in V3 a, double k) => new(a.X * k, a.Y * k, a.Z * k);
    public static implicit operator V3(Vector3 v) => new(v.X, v.Y, v.Z);
    public static explicit operator Vector3(in V3 v) => new((float)v.X, (float)v.Y, (float)v.Z);
}
