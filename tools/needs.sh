# For `play` and `test`: installs what a bare Debian lacks, or names it.
# It looks for a library, a program or a script of the fonts, and knows the package that brings it.
missing=()
if [ "$(uname)" = Linux ]; then
    libraries=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p 2>/dev/null)
    while read -r library package; do
        [[ $libraries == *"$library"* ]] || missing+=("$package")
    done <<'LIST'
libGL.so.1 libgl1
libEGL.so.1 libegl1
libEGL_mesa.so.0 libgl1-mesa-dri
libX11.so.6 libx11-6
libXcursor.so.1 libxcursor1
libXi.so.6 libxi6
libXinerama.so.1 libxinerama1
libXrandr.so.2 libxrandr2
libXtst.so.6 libxtst6
libfontconfig.so.1 libfontconfig1
LIST
    command -v fc-list >/dev/null || missing+=(fontconfig)
    command -v notify-send >/dev/null || missing+=(libnotify-bin)
    [ -n "$(fc-list :charset=0e44 2>/dev/null | head -c 1)" ] || missing+=(fonts-noto-core)
    [ -n "$(fc-list :charset=6728 2>/dev/null | head -c 1)" ] || missing+=(fonts-droid-fallback)
fi
if [ ${#missing[@]} -gt 0 ]; then
    install="apt-get install -y ${missing[*]}"
    [ "$(id -u)" = 0 ] || install="sudo $install"
    if command -v apt-get >/dev/null && { [ "$(id -u)" = 0 ] || sudo -n true 2>/dev/null; }; then
        echo "Installing what the game needs: ${missing[*]}"
        { ${install%%apt-get*} apt-get update; DEBIAN_FRONTEND=noninteractive $install; } >/dev/null 2>&1 ||
            echo "That did not work. Try: $install" >&2
    else
        echo "Some packages are missing, so the game may not start. Try: $install" >&2
    fi
fi
if ! command -v dotnet >/dev/null; then
    echo "The .NET 10 SDK is missing: install the package dotnet-sdk-10.0." >&2
    exit 1
fi
