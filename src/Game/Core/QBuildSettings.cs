/*
 * Holds the build values for Android and iOS in one asset, which is loaded by name at first use
 * and then kept in the World's state. The static properties all go through Instance, so a value
 * set by one caller is seen by the next. Nothing here writes a change back to the asset.
 */
namespace Quarnel;

/// <summary>What packages for phones are made with; the running game reads none of it.</summary>
public sealed class QBuildSettings : DataAsset
{
    const string ASSET_NAME = "QBuildSettings";

    sealed class Shared { public QBuildSettings? instance; }

    /// <summary>
    /// These values hold for a new instance, as made when no asset is found. Versions are text, so
    /// nothing here checks their form.
    /// </summary>
    public string androidLauncherActivity = "Activity";
    public string androidCompileSdkVersion = "24";
    public string androidBuildToolsVersion = "24.0.1";
    public string androidMinSdkVersion = "16";
    public string androidTargetSdkVersion = "24";
    public string androidSupportLibVersion = "25.2.0";
    /// <summary>
    /// Null until somebody sets it, as is buildPath; a reader must allow for that.
    /// </summary>
    public string? androidKeystoreAlias;
    public string iosAppController = "AppController.mm";
    public string? buildPath;

    /// <summary>
    /// The asset is looked for only while the state holds no instance.
    /// </summary>
    public static QBuildSettings Instance => World.State<Shared>().instance ??= BuiltIn.Load<QBuildSettings>(ASSET_NAME) ?? new();

    public static string AndroidLauncherActivity { get => Instance.androidLauncherActivity; set => Instance.androidLauncherActivity = value; }
    public static string AndroidCompileSdkVersion { get => Instance.androidCompileSdkVersion; set => Instance.androidCompileSdkVersion = value; }
    public static string AndroidBuildToolsVersion { get => Instance.androidBuildToolsVersion; set => Instance.androidBuildToolsVersion = value; }
    public static string AndroidMinSdkVersion { get => Instance.androidMinSdkVersion; set => Instance.androidMinSdkVersion = value; }
    public static string AndroidTargetSdkVersion { get => Instance.androidTargetSdkVersion; set => Instance.androidTargetSdkVersion = value; }
    public static string AndroidSupportLibVersion { get => Instance.androidSupportLibVersion; set => Instance.androidSupportLibVersion = value; }
    public static string? AndroidKeystoreAlias { get => Instance.androidKeystoreAlias; set => Instance.androidKeystoreAlias = value; }
    public static string IosAppController { get => Instance.iosAppController; set => Instance.iosAppController = value; }
    public static string? BuildPath { get => Instance.buildPath; set => Instance.buildPath = value; }
}
