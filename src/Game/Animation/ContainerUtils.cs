namespace Hollyrest;

/// What a list can be asked to show.
public static class ContainerUtils
{
    extension(Container container)
    {
        public ContainerAnimator Animator => container.Object.GetOrAdd<ContainerAnimator>();

        public Sequence? ScrollTo(int index, float offset = 0, Action? onComplete = null) => container.Animator.ScrollTo(index, offset)?.Then(onComplete);

        public void SetTo(int index, float offset = 0) => container.Animator.SetTo(index, offset);

        /// A header that doesn't exist gives a sequence that is over at once.
        public Sequence? ScrollToHeader(int header, float offset = 0) =>
            header >= 0 && header < container.Headers.Count ? container.ScrollTo(container.Headers[header], offset) : new();
    }
}
