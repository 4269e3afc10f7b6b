namespace TeeSurge;

/// <summary>Wind and weather. The arrow lies on a dial that tilts with the camera, and turns as the camera turns.</summary>
public sealed class UIWindArrowButton : Component, IStagePanel
{
    const float cTiltSpeed = 10;

    public Text vWindForce = null!;
    public Node vWindRoot = null!, vWindArrow = null!;
    public UIAnimControl animControl = null!;
    public Node vSkillRoot = null!, vWeatherRoot = null!;
    public Image vSkillIcon = null!, vWeatherIcon = null!;
    public Text vSkillText = null!, vWeatherSkillText = null!;
    public List<Node> vLights = [];
    /// <summary>Degrees of tilt when the camera looks level.</summary>
    public float arrowCamAngleClamp = -30;

    /// <summary>With and without a skill above it.</summary>
    readonly Vector2[] aWeatherPosition = [new(107.6f, -335), new(107.6f, -285)];
    Vector3 aWindDirection;
    StageCamControl? mCamera;
    int mWeather = -1, mPenalty;

    /// <summary>How far it reaches to the right and down, in units from the middle; nothing while it is hidden.</summary>
    public Vector2? aReach
    {
        get
        {
            if (!Node.ActiveInTree || !animControl.aActivate) return null;
            var lowest = vWeatherRoot.Active ? vWeatherRoot : vSkillRoot.Active ? vSkillRoot : vWindForce.Node.Parent!;
            var panel = vSkillRoot.Parent!;
            return new(panel.LocalPosition.X + panel.Rect!.Local.Right, panel.LocalPosition.Y + lowest.LocalPosition.Y + lowest.Rect!.Local.Y);
        }
    }

    protected override void WhenStarted() => mCamera = Node.FindAny<StageCamControl>();

    public void PanelOnOff(bool pOnOff) => animControl.Show(pOnOff);

    protected override void EachFrame()
    {
        if (!mCamera || !mCamera.camPitchRoot) return;
        var pitch = Math.Clamp(mCamera.camPitchRoot.LocalAngles.X / 90, 0, 1);
        var tilt = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(arrowCamAngleClamp + (-90 - arrowCamAngleClamp) * pitch));
        vWindRoot.LocalRotation = Quaternion.Lerp(vWindRoot.LocalRotation, tilt, Math.Min(1, cTiltSpeed * Clock.Delta));
        // The ball drifts along this direction, so the arrow has to point there as the player sees it.
        var wind = float.RadiansToDegrees(MathF.Atan2(aWindDirection.X, aWindDirection.Z));
        vWindArrow.LocalAngles = new(0, wind - mCamera.camMoveRoot.Angles.Y - mCamera.camYawRoot.LocalAngles.Y, 0);
    }

    /// <param name="pForce">What the ball's resistance leaves of the wind.</param>
    public void SetWindInformation(Vector3 pDirection, float pForce, GolfCustomBall? pBall)
    {
        vWindForce.Value = $"{pForce:0.0}";
        var resists = pBall is { aGolfBallSpec.aWindGrade: > 0 };
        vSkillRoot.Active = resists;
        if (resists)
        {
            vSkillText.Value = $"-{pBall!.aGolfBallSpec.aWindValue:D2}%";
            vSkillIcon.Sprite = Assets.Load<Sprite>(pBall.aWindSkillSpriteName);
        }
        aWindDirection = pDirection;
    }

    public void SetWeatherInformation(int pWeatherType, GolfClubSpec? pClubSpec)
    {
        if (!Node.ActiveInTree) return;
        vWeatherRoot.Active = pWeatherType > 0;
        if (pWeatherType < 1) return;
        vWeatherRoot.Rect!.Position = aWeatherPosition[vSkillRoot.Active ? 0 : 1];
        var penalty = (1000 - (pClubSpec?.aWPowerPenalty ?? 1000)) / 10;
        if (mWeather == pWeatherType && mPenalty == penalty) return;
        (mWeather, mPenalty) = (pWeatherType, penalty);
        vWeatherIcon.Sprite = Assets.Load<Sprite>(pWeatherType == 1 ? "stage_weather_icon_02" : "stage_weather_icon_03");
        vWeatherSkillText.Value = $"-{penalty}%";
    }

    /// <summary>Counted from 1; 0 switches all off.</summary>
    public void Tutorial_LightOn(int pNumber)
    {
        for (var i = 0; i < vLights.Count; i++) vLights[i].Active = i == pNumber - 1;
    }

    public void BeginTurn(ViewGolfHole pHole)
    {
        PanelOnOff(false);
        Node.Active = false;
    }

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        if (pShow) Node.Active = !pHole.aPuttingShot;
        PanelOnOff(pShow);
    }
}
