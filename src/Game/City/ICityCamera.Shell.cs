namespace Quarnel;

public partial interface ICityCamera;
