namespace Hollyrest;

/// Light and sparkle effects of a currency pack, triggered by StoreSynchronizedShineAnimationController.
public class StoreSynchronizedShineAnimation : Component
{
    readonly Particles coinParticles = null!, diamondParticles = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!, tagLightSheen = null!;

    public StoreItemData? Pack { get; set; }

    public override void OnCreate() => this.Listen(UIEvent.StoreButtonCurrencyTagLightSheenAnimation, TagLightSheenAnimation, whileEnabled: true);

    public void Particles() => (Pack?.Rewards is [var reward, ..] && reward.IsDiamonds() ? diamondParticles : coinParticles).Play();

    public void LightSheen() => lightSheen.PlayOnce();

    void TagLightSheenAnimation() { if (tagLightSheen.IsActiveAndEnabled) tagLightSheen.PlayOnce(); }
}
