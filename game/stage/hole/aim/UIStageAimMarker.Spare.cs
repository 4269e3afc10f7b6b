namespace TeeSurge;

/// <summary>Ready, but called by nothing: a change here changes no play.</summary>
public sealed partial class UIStageAimMarker
{
    /// <summary>The marker as it would be if each kind of club had its own: a radius in metres at a distance of <see cref="GetRefMaxDist"/>.</summary>
    public float GetBaseRadius()
    {
        var config = GameConfig.get;
        return CurrentClub?.aClubType switch
        {
            GolfClubSpec.ECLUB_TYPE.DRIVER => config.aTargetDiameterDriver,
            GolfClubSpec.ECLUB_TYPE.WOOD => config.aTargetDiameterWood,
            GolfClubSpec.ECLUB_TYPE.LONG_IRON => config.aTargetDiameterLongiron,
            GolfClubSpec.ECLUB_TYPE.MIDDLE_IRON => config.aTargetDiameterMiddleiron,
            GolfClubSpec.ECLUB_TYPE.SHORT_IRON => config.aTargetDiameterShortiron,
            GolfClubSpec.ECLUB_TYPE.WEDGE => config.aTargetDiameterWedge,
            GolfClubSpec.ECLUB_TYPE.SAND_WEDGE => config.aTargetDiameterSandwedge,
            _ => 0,
        } / 1000f;
    }

    /// <inheritdoc cref="GetBaseRadius"/>
    public float GetRefMaxDist() => CurrentClub switch
    {
        { aClubType: GolfClubSpec.ECLUB_TYPE.SAND_WEDGE } => GameConfig.get.aTargetSandStandard,
        { aClubType: >= GolfClubSpec.ECLUB_TYPE.DRIVER and < GolfClubSpec.ECLUB_TYPE.SAND_WEDGE } club => club.aGolfClubSpec.aPower,
        _ => 0,
    };

    public void AlignMarkerWindDirection(Vector3 pDirection) { }
}
