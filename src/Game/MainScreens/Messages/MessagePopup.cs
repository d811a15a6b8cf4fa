namespace Hollyrest.MainScreens.Messages;

public class MessagePopup : MessagePanel;
