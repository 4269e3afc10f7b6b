namespace TeeSurge;

public static class CameraUtil
{
    /// <summary>The part of the screen that has the wanted shape, with bars beside it or above and below.</summary>
    public static Area GetFixedAspectRatioViewport(float pAspectWidth, float pAspectHeight)
    {
        float r = pAspectHeight / pAspectWidth, s = Host.Screen.Y / Host.Screen.X;
        if (r >= s)
        {
            var x = (1 - s / r) / 2;
            return new(x, 0, 1 - 2 * x, 1);
        }
        var y = (1 - r / s) / 2;
        return new(0, y, 1, 1 - 2 * y);
    }

    /// <summary>Where the ray through a screen point meets a plane.</summary>
    public static bool GetTouchPosition(Camera pCamera, Plane pPlane, Vector2 pPoint, out Vector3 oPosition)
    {
        var ray = pCamera.ScreenRay(pPoint);
        var along = Vector3.Dot(pPlane.Normal, ray.Direction);
        var distance = along == 0 ? -1 : -(Vector3.Dot(pPlane.Normal, ray.From) + pPlane.D) / along;
        oPosition = distance < 0 ? default : ray.From + ray.Direction * distance;
        return distance >= 0;
    }

    /// <summary>Puts a camera at a distance from a point, looking at it.</summary>
    internal static void Orbit(Node pNode, Vector3 pAngles, Vector3 pAround, float pDistance)
    {
        pNode.Rotation = Turn.FromAngles(pAngles);
        pNode.Position = pAround - pNode.Forward * pDistance;
    }
}
