namespace Hollyrest.Framework.Ui.Lists;

public class BackToTopButton : Layout
{
    public void OnPressed() => Object.Above<ScrollView>()?.ScrollToTop();
}
