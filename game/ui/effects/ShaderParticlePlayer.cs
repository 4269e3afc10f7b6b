/*
 * Counts a picture's age in frame time and writes it, as a share of its life, into the red of its
 * colour, then switches the node off.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Lets one picture of a <see cref="ShaderParticle"/> fly by itself.</summary>
public sealed class ShaderParticlePlayer : Component
{
    public float duration = 1;

    public bool isEnd { get; private set; } = true;

    public IEnumerator PlayParticle()
    {
        var image = Node.Get<ADVImage>()!;
        isEnd = false;
        // With a duration of 0 the loop is skipped and the node goes off at once.
        for (var time = 0f; time < duration; time += Clock.Delta)
        {
            image.Color = image.Color with { R = time / duration };
            yield return null;
        }
        isEnd = true;
        Node.Active = false;
    }
}
