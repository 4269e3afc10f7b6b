/*
 * Picks the start frame of a particle system by the number of a tile, either for the main system
 * or for one out of a list; both ways end in Choose.
 */
namespace TeeSurge;

/// <summary>Lets a clip choose the pictures of particles.</summary>
public sealed class TileAnimationParticle : Component
{
    public Particles vParticleSystem = null!;
    public Particles[] vOtherParticleSystems = [];

    protected override void WhenCreated()
    {
        if (!vParticleSystem) Logger.Log("vParticleSystem is empty - " + this);
    }

    public void UpdateTile(int pTileIdx) => Choose(vParticleSystem, pTileIdx);

    public void UpdateOtherTile(int pParticleSystemIndex, int pTileIdx)
    {
        if (pParticleSystemIndex < vOtherParticleSystems.Length) Choose(vOtherParticleSystems[pParticleSystemIndex], pTileIdx);
    }

    static void Choose(Particles? pParticles, int pTile)
    {
        // Tile 4 on a sheet of 4 by 4 gives 4 / 16 = 0.25; without the cast the whole-number
        // division would give 0. A missing system or Spec leaves everything as it is.
        if (pParticles && pParticles.Spec is { } spec) pParticles.StartFrame = (float)pTile / (spec.Across * spec.Down);
    }
}
