/*
 * Loads a hole's map with its sky, light and weather, and answers where the ground lies under a
 * point. LoadMap comes first: it drops the old map and its kept answers, then sets aCourse, the
 * surroundings and the ball's light. LoadPath then collects the way points by node name. Ground
 * queries pass through RayToMap, which keeps hits by origin, and Cast, which does the work;
 * GetSinkingPoint builds on them to place a ball.
 */
namespace TeeSurge;

/// <summary>The loaded course, and where the ground lies below a point.</summary>
public partial class ViewGolfHole
{
    /// <summary>Answers for fixed places, until the next turn.</summary>
    readonly Dictionary<(long, long, long), HitMapInfo> mHitMapInfos = [];
    Node? vGolfMap;

    public Vector3 aCupPosition => vGoalPos ? vGoalPos.Position : default;
    public bool mDestroyAsset { get; private set; }
    public void SetDestroyAsset() => mDestroyAsset = true;

    public virtual void LoadMap(int pMapNo)
    {
        if (vGolfMap) EngineObject.DestroyNow(vGolfMap);
        vGolfMap = null;
        // Set before the checks below, so a missing spec or map leaves NoCourse in place and not
        // the ground of the destroyed map.
        aCourse = NoCourse.Instance;
        // The kept answers hold nodes and points of the old map.
        mHitMapInfos.Clear();
        aGolfMapSpec = GolfMapSpecTable.get.GetSpec(pMapNo);
        if (aGolfMapSpec is not { } spec)
        {
            Logger.LogError($"tables/GolfMapCSV.csv has no hole {pMapNo}");
            CourseView.TurnBack();
            return;
        }
        StageQualitySwitcher.SetStageQuality();
        spec.SetWeather(aWeatherType);
        vGolfMap = AssetBundleMgr.get.LoadMap(spec.aAssetBundlePath, spec.aResourceName);
        if (vGolfMap is not { } map)
        {
            Logger.LogError($"lAssetBundleMap is empty - path: {spec.aAssetBundlePath}, name: {spec.aResourceName}");
            CourseView.TurnBack();
            return;
        }
        map.Position = CourseData.Placement;
        if (map.GetBelow<CourseView>() is { } view && view)
        {
            if (view.Course is { } course) aCourse = new CourseGround(course);
            view.ShowWeather(aWeatherType);
        }
        if (AssetBundleMgr.get.LoadMat(spec.aMapDepenPath, spec.aSkyBoxMat) is { } sky) Surroundings.Sky = sky;
        Surroundings.Ambient = Parse(spec.aAmbientColor);
        Surroundings.Fog = Parse(spec.aFogColor);
        // The table holds intensities in thousandths: 1500 becomes 1.5. Without weather the map
        // keeps its own light.
        if (aWeatherType > 0 && map.GetBelow<StageWeatherMapControl>() is { } weather && weather)
            weather.SetWeather(spec.aWDirectionalIntensity / 1000f, spec.aWReflectionIntensity / 1000f, Parse(spec.aWDirectionalColor));
        if (aWeatherType > 0 && stagePostEffectControl) stagePostEffectControl.ActivateWeather(StagePostEffectControl.GetWeatherType(aWeatherType));
        vStageCamControl.InitSounds(aWeatherType == 1);
        aViewGolfBall.SetBallEnvData(AssetBundleMgr.get.LoadBallCubeTexture(spec.aMapDepenPath, spec.aBallCubeTexture), Parse(spec.aBallAmbientColor),
                                     spec.aBallLightMulti / 1000f);
    }

    /// <summary>
    /// The table's colours come without the leading #; text that can't be read as a colour gives
    /// white.
    /// </summary>
    static Color Parse(string pHex) => Color.TryParse("#" + pHex, out var color) ? color : Color.White;

    /// <summary>Takes over the course's way points; false when it can't be played online for lack of them.</summary>
    public virtual bool LoadPath()
    {
        var points = Node.FindTagged("Waypoint").OrderBy(n => n.Name, StringComparer.Ordinal).ToArray();
        // Leaves before anything is cleared, so the earlier way points stay as they were. Offline,
        // an empty list goes on and still returns true, with no tutorial point.
        if (points.Length == 0 && GameConfig.get.aOnline > 0) return false;
        aForceWayPoint = aTutorialWayPoint = aWindTutorialWayPoint = null;
        aWayPoints.Clear();
        foreach (var point in points)
        {
            switch (point.Name)
            {
                case "Path_Tutorial": aTutorialWayPoint = point; break;
                case "ForcePath_01": aForceWayPoint = point; break;
                case "WindTutorialAimStart": aWindTutorialWayPoint = point; break;
                // Put on the ground below the node; where no ground is found, the node's own
                // position serves.
                case "Path_01": aWayPoints.Add(Below(point.Position)?.aPoint ?? point.Position); break;
            }
        }
        if (aTutorialWayPoint) return true;
        Logger.LogWarning($"GetStartTargetPoint(): not found tutorial way point: {this}");
        // The first name in ordinal order stands in, so ForcePath_01 comes before Path_01.
        aTutorialWayPoint = points.FirstOrDefault();
        return true;
    }

    /// <summary>The course along a ray. The plain number 9 as mask means the ground, with answers kept for the turn.</summary>
    public virtual HitMapInfo? RayToMap(Vector3 pOrigin, Vector3 pDirection, float pDistance, int pLayerMask)
    {
        if (pLayerMask != StageLayers.Ground) return Cast(pOrigin, pDirection, pDistance, pLayerMask);
        var scaled = pOrigin * 100000;
        // The key is the origin in steps of 1/100000: an X of 1.234567 gives 123457. Direction and
        // distance aren't part of it, so ground queries from one origin must share them.
        var key = ((long)MathF.Round(scaled.X), (long)MathF.Round(scaled.Y), (long)MathF.Round(scaled.Z));
        if (mHitMapInfos.TryGetValue(key, out var known)) return known;
        // A miss isn't kept, so the same origin is cast again next time.
        if (Cast(pOrigin, pDirection, pDistance, StageLayers.OnGround) is not { } hit) return null;
        mHitMapInfos.Add(key, hit);
        return hit;
    }

    HitMapInfo? Cast(Vector3 pOrigin, Vector3 pDirection, float pDistance, int pLayers)
    {
        // A second ray, one unit along X, smooths the slope. Only its normal is used: (0, 1, 0)
        // and (0.6, 0.8, 0) add up to (0.6, 1.8, 0), which becomes about (0.32, 0.95, 0). If it
        // misses, the main ray's normal stands alone.
        var beside = Rays.Cast(new Ray(pOrigin + Vector3.UnitX, pDirection), pDistance, pLayers, out var side);
        if (!Rays.Cast(new Ray(pOrigin, pDirection), pDistance, pLayers, out var hit)) return null;
        var normal = hit.Normal + (beside ? side.Normal : default);
        var length = normal.Length();
        var outside = GolfGroundSpecTable.get.GetSpec(GolfGroundSpec.GetType(hit.Tag)) is { aOB: > 0 };
        // Normals that cancel out give a zero normal instead of a division by almost nothing.
        return new HitMapInfo(aGolfLine.FloorVector(hit.Point), length > 1e-5f ? normal / length : default, hit.Node, hit.Node.Forward, hit.Tag, outside);
    }

    /// <summary>Where a ball's centre rests above a point of the ground.</summary>
    public Vector3 GetSinkingPoint(Vector3 pPoint, GolfGroundSpec pGround) =>
        aGolfLine.FloorVector(pPoint + new Vector3(0, aGolfLine.GetBallRadius() * ReservedObjPool.GetInstance().GetSinkingWeight(pGround), 0));

    public Vector3 GetSinkingPoint(Vector3 pPosition)
    {
        var fairway = GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.FairWay)!;
        // With no ground below, the position itself is taken as the ground; it and an unknown kind
        // of ground both use the fairway's weight.
        if (Below(pPosition) is not { } hit)
        {
            Logger.LogError($"GetSinkingPoint() = not found hit map info {this}");
            return GetSinkingPoint(pPosition, fairway);
        }
        return GetSinkingPoint(hit.aPoint, GetCurrentGroundSpec(hit) ?? fairway);
    }

    /// <summary>Forgets the sinking weights; the weather of another match changes them.</summary>
    public virtual void ClearCaches() => ReservedObjPool.GetInstance().Clear();
}
