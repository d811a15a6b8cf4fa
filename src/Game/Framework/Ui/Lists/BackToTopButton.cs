namespace Hollyrest;

public class BackToTopButton : Layout
{
    public void OnPressed() => Object.Above<ScrollView>()?.ScrollToTop();
}
